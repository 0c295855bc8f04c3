import type { FareChoice } from '#kormex/records/fares/BoundInput';
import type { ClassicChoice } from '#kormex/records/fares/ClassicChoice';
import type { FareFamilyLink, FareFamilyRequest } from '#kormex/records/fares/FareFamilyDescription';
import type { PlanMiniRulesRequest } from '#kormex/records/fares/MiniRule';
import type { MultipleFaresModel, MultipleFaresRequest } from '#kormex/records/fares/MultipleFares';
import type { OneWayPair } from '#kormex/records/fares/OneWayPair';
import type { FirstCategory, SecondCategory } from '#kormex/records/fares/PurchaseCondition';
import type { Resubmission, SelectFareRequest } from '#kormex/records/fares/SummaryRequest';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { FareFamilySegments } from '#kormex/records/tripPlan/SummaryJson';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { notThereYet } from '../notThereYet';
import type { AnswerModel } from '../server/answers';

/** A record may be given as its JSON text. */
type Choice<Chosen> = [choice: Chosen | string];
/** Without a model it gets the errors, which nobody has shown. */
type FaresCallback = (model: (MultipleFaresModel & AnswerModel) | null, errors: ServerMessage[]) => void;

/** Takes over the chosen fare, with its reason and its conditions. */
export const summary = members<Controller>()({
  justification: notThereYet<Choice<FareChoice | ClassicChoice>>('justification'),
  justificationSave: notThereYet<[code: string, comment: string]>('justificationSave'),
  summary: notThereYet<Choice<FareChoice | Resubmission>>('summary'),
  summaryClassic: notThereYet<[choice: ClassicChoice]>('summaryClassic'),
  skipJustification: notThereYet<Choice<FareChoice>>('skipJustification'),
  skipSummary: notThereYet<Choice<FareChoice>>('skipSummary'),
  selectFare: notThereYet<[request: SelectFareRequest]>('selectFare'),
  bookflowForonewayFares: notThereYet<[pair: OneWayPair]>('bookflowForonewayFares'),
  multipleFares: notThereYet<[request: MultipleFaresRequest, callback: FaresCallback]>('multipleFares'),
  getPurChaseConditionsForCodes: notThereYet<[first: FirstCategory, second: SecondCategory]>(
    'getPurChaseConditionsForCodes',
  ),
  retrieveMiniRules: notThereYet<[request: PlanMiniRulesRequest]>('retrieveMiniRules'),
  fareFamilyDescription: notThereYet<[request: FareFamilyRequest]>('fareFamilyDescription'),
  transformFareFamilyContent: notThereYet<[link: FareFamilyLink]>('transformFareFamilyContent'),
  getFareFamilyInfo: notThereYet<[], FareFamilySegments[]>('getFareFamilyInfo'),
  getFareFamilyName: notThereYet<[segmentNumber: number | string], string | null>('getFareFamilyName'),
});
