import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { notThereYet } from '../notThereYet';

type FareChoice = [choice: object | string];

/** Takes over the chosen fare, with its reason and its conditions. */
export const summary = members<Controller>()({
  justification: notThereYet<FareChoice>('justification'),
  justificationSave: notThereYet<[code: string, comment: string]>('justificationSave'),
  summary: notThereYet<FareChoice>('summary'),
  summaryClassic: notThereYet<FareChoice>('summaryClassic'),
  skipJustification: notThereYet<FareChoice>('skipJustification'),
  skipSummary: notThereYet<FareChoice>('skipSummary'),
  selectFare: notThereYet<[request: object]>('selectFare'),
  bookflowForonewayFares: notThereYet<[pair: object]>('bookflowForonewayFares'),
  multipleFares: notThereYet<[request: object, callback: (model: object, errors: unknown[]) => void]>('multipleFares'),
  getPurChaseConditionsForCodes: notThereYet<[first: string, second: string]>('getPurChaseConditionsForCodes'),
  retrieveMiniRules: notThereYet<[input: object]>('retrieveMiniRules'),
  fareFamilyDescription: notThereYet<[request: { fareFamilyBeanList: object[] }]>('fareFamilyDescription'),
  transformFareFamilyContent:
    notThereYet<[input: { fareFamilyName: string; segmentInfo: object }]>('transformFareFamilyContent'),
  getFareFamilyInfo: notThereYet<[]>('getFareFamilyInfo'),
  getFareFamilyName: notThereYet<[segmentNumber: number | string]>('getFareFamilyName'),
});
