import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { PurchaseCondition } from '#kormex/records/fares/PurchaseCondition';
import type { PurchaseConditionCardData } from '#kormex/records/fares/PurchaseConditionCardData';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/** Every card hears of all answers, and takes those that name its first category. */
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
    /** Asks once; a card that has failed is not asked for again. */
    getData(): void {
      const { moduleCtrl } = this;
      const { code1, code2, flowContext, recommendationIndex, purcConditions } = this.data;
      if (purcConditions) return;
      if (!kormex.appCtrl.getIsOutlookContext()) {
        moduleCtrl.getPurChaseConditionsForCodes(code1, code2);
        return;
      }
      this._showLoading(true);
      moduleCtrl.purchaseConditions.retrievePurchaseConditions({
        pageTicket: moduleCtrl.getPageTicket(),
        flowContext,
        CATEGORY_1: code1,
        CATEGORY_2: code2,
        recommendationIndex,
      });
    },

    onModuleEvent(event: ModuleEvent): void {
      const isEmbedded = kormex.appCtrl.getIsOutlookContext();
      const { code1 } = this.data;
      if (event.name === 'purchaseConditions.standardPurchaseConditionsAvailable') {
        const { output, code } = event.args;
        if (isEmbedded && code === code1) this._take(output);
      } else if (event.name === 'purchaseConditions.standardPurchaseConditionsError') {
        if (isEmbedded && event.code === code1) this._take(null);
      } else if (isEmbedded) {
        return;
      } else if (event.name === 'purchaseCondition.conditionLoading') {
        if (event.code === code1) this._showLoading(true);
      } else if (event.name === 'purchaseCondition.conditionLoaded') {
        if (event.obj[0]?.toCode === code1) this._take(event.obj);
      } else if (event.name === 'purchaseCondition.errorDuringLoad') {
        if (event.code === code1) this._take(null);
      }
    },
    _take(conditions?: PurchaseCondition[] | null): void {
      this._showLoading(false);
      vanto.utils.Json.setValue(this.data, 'purcConditions', conditions?.length ? conditions : 'nodata');
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },
    _showLoading(isLoading: boolean): void {
      vanto.utils.Json.setValue(this.progress, 'isLoading', isLoading);
    },

    listTexts({ categories }: PurchaseCondition): string[] {
      return (categories ?? []).flatMap(({ conditions }) => conditions);
    },
    /** The reservation system ends each page of its display with ">". */
    splitPages(text: string): string[] {
      return text.split(/\s*>\s*/);
    },
  },
});
