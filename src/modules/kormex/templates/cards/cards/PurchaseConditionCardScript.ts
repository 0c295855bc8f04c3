import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { PurchaseCondition } from '#kormex/records/fares/PurchaseCondition';
import type { PurchaseConditionCardData } from '#kormex/records/fares/PurchaseConditionCardData';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/**
 * The content of an event about fare conditions. `code` is the category of these conditions. If it is missing, the
 * category of the first condition applies.
 */
interface ConditionsEvent {
  code?: string;
  isLoading?: true;
  conditions?: PurchaseCondition[] | null;
}

function readConditionsEvent(event: ModuleEvent): ConditionsEvent | null {
  switch (event.name) {
    case 'purchaseCondition.conditionLoading':
      return { code: event.code, isLoading: true };
    case 'purchaseCondition.conditionLoaded':
      return { code: event.code, conditions: event.obj };
    case 'purchaseConditions.standardPurchaseConditionsAvailable':
      return { code: event.args.code, conditions: event.args.output };
    case 'purchaseCondition.errorDuringLoad':
    case 'purchaseConditions.standardPurchaseConditionsError':
      return { code: event.code };
    default:
      return null;
  }
}

/**
 * A card with one part of the fare conditions. All cards of this kind receive the same events, and each card handles
 * only the events for its own category of conditions (`code1`).
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.PurchaseConditionCardScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: PurchaseConditionCardData; progress: { isLoading: boolean } },
  $prototype: {
    $dataReady(): void {
      this.progress = { isLoading: false };
    },

    onAccordionClick(event: TapEvent): void {
      stop(event);
      const { config } = this.data;
      vanto.utils.Json.setValue(config, 'cardCollapsed', !config.cardCollapsed);
      if (!config.cardCollapsed) this.getData();
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },
    /** Requests the conditions, unless they are already loaded or loading them has failed. */
    getData(): void {
      const { moduleCtrl } = this;
      const { code1, code2, flowContext, recommendationIndex, purcConditions } = this.data;
      if (purcConditions) return;
      if (!this._usesPurchaseConditionsModule()) {
        moduleCtrl.getPurChaseConditionsForCodes(code1, code2);
        return;
      }
      this._setLoading(true);
      moduleCtrl.purchaseConditions.retrievePurchaseConditions({
        pageTicket: moduleCtrl.getPageTicket(),
        flowContext,
        CATEGORY_1: code1,
        CATEGORY_2: code2,
        recommendationIndex,
      });
    },

    /**
     * Whether the conditions are requested through the module `purchaseConditions`. Otherwise the main controller
     * requests them.
     */
    _usesPurchaseConditionsModule(): boolean {
      return kormex.appCtrl.getIsOutlookContext() || this.data.flowContext === 'PackageShopper';
    },

    onModuleEvent(event: ModuleEvent): void {
      const conditionsEvent = readConditionsEvent(event);
      if (!conditionsEvent) return;
      const isFromSubModule = event.name.startsWith('purchaseConditions.');
      const code = conditionsEvent.code ?? conditionsEvent.conditions?.[0]?.toCode;
      if (code !== this.data.code1 || isFromSubModule !== this._usesPurchaseConditionsModule()) return;
      if (conditionsEvent.isLoading) this._setLoading(true);
      else this._showConditions(conditionsEvent.conditions);
    },
    _showConditions(conditions?: PurchaseCondition[] | null): void {
      this._setLoading(false);
      const nonEmptyConditions = (conditions ?? []).filter((condition) => this.getConditionTexts(condition).length > 0);
      vanto.utils.Json.setValue(
        this.data,
        'purcConditions',
        nonEmptyConditions.length > 0 ? nonEmptyConditions : 'nodata',
      );
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },
    _setLoading(isLoading: boolean): void {
      vanto.utils.Json.setValue(this.progress, 'isLoading', isLoading);
    },

    getConditionTexts({ categories }: PurchaseCondition): string[] {
      return (categories ?? []).flatMap((category) => category?.conditions ?? []).filter(Boolean);
    },
    /** Splits a text into pages. The reservation system ends each page with ">". */
    splitPages(text: string): string[] {
      return text.split(/\s*>\s*/);
    },
  },
});
