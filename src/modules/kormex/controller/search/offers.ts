import type { PageId } from '#kormex/cfg/PageId';
import { getPageTemplate } from '#kormex/cfg/pageRows';
import { findChoices, findClassicChoices } from '#kormex/js/fares/filterChoices';
import { searchesPackages } from '#kormex/js/page/returnToSearch';
import { storedOffers } from '#kormex/js/shared/storedOffers';
import { whenIdle } from '#kormex/js/shared/whenIdle';
import type { BoundInput } from '#kormex/records/fares/BoundInput';
import type { PackageSearchRequest } from '#kormex/records/packages/PackageSearchRequest';
import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { readRecord } from '../readRecord';
import type { Answer, AnswerModel, AnswerTo } from '../server/answers';

/** Generates the style sheets of a template and its nested templates before they are needed. */
function writeStyles(template: string): void {
  const { $css = [], $templates = [] } = Vanto.$classDefinitions[template];
  for (const sheet of $css) vanto.templates.CSSCtxtManager.getContext(sheet, { isTemplate: true }).getText();
  $templates.forEach(writeStyles);
}

/**
 * Loads the templates of pages in advance, while the booking site is still searching for the offers that they will
 * show.
 */
function prepare(...pageIds: PageId[]): void {
  const templates = pageIds.map((pageId) => getPageTemplate(modules.kormex.cfg.FlowCfg[pageId]));
  Vanto.load({ templates, oncomplete: () => whenIdle(() => templates.forEach(writeStyles)) });
}

/**
 * Requests the offers for a search, either for the whole trip at once or first for the outbound and then for the
 * inbound.
 */
export const offers = members<Controller>()({
  search(given: SearchInput | string): void {
    const input = this.__startOfferSearch(given);
    if (searchesPackages(this)) {
      this.packageShopper.submitSearchRequest(this.__describePackage(input));
      prepare('kormex/packageshopper');
    } else {
      this._submitJsonRequest('search', input, { fn: this.__searchCallback });
      prepare('kormex/outbound');
    }
  },
  __searchCallback(answer: AnswerTo<'search'>): void {
    this.__resetListView();
    const model = this.__readOffers(answer, ({ outbounds }) => outbounds);
    if (!model) return;
    const { fareGroups, outbounds, warnings } = model;
    const { companies, stops } = findChoices(model, outbounds ?? []);
    this.data.outbounds = { fareGroups, recommendations: outbounds, boundNumber: 0 };
    Object.assign(this.data, { OutCompanyList: companies, OutStopsList: stops });
    kormex.appCtrl.load('kormex/outbound', warnings);
  },

  searchInbound(given: BoundInput | string): void {
    const outbound = readRecord(given);
    this.raiseEvent({ name: 'search.loading', messages: [this.getResourceSet().res.loader.label.selectOutbound] });
    this._submitJsonRequest('searchInbound', outbound, { fn: this.__searchInboundCallback, args: outbound });
  },
  __searchInboundCallback(answer: AnswerTo<'searchInbound'>, outbound: BoundInput): void {
    this.raiseEvent('search.loaded');
    const model = this.__readOffers(answer, ({ inbounds }) => inbounds);
    // If the request failed, return before the filters are reset, so that the list of outbound offers stays as it is.
    if (!model) return;
    this.__resetListView();
    const { fareGroups, inbounds, warnings } = model;
    const { companies, stops } = findChoices(model, inbounds ?? []);
    this.data.inbounds = { fareGroups, recommendations: inbounds, boundNumber: 1 };
    Object.assign(this.data, { InCompanyList: companies, InStopsList: stops, selectedOutbound: outbound });
    kormex.appCtrl.load('kormex/inbound', warnings);
  },

  classicSearch(given: SearchInput | string): void {
    if (this.getSiteParameters()?.SITE_MOB_ENABLE_SBF !== true) {
      const messages = this.createError(101, 'E', this.getResourceSet().res.searchByClassic.label.SBFError);
      this.raiseEvent({ name: 'error.display', messages });
      return;
    }
    this.data.isClassicSearchActive = true;
    this._submitJsonRequest('classicSearch', this.__startOfferSearch(given), { fn: this.__classicSearchCallback });
    prepare('kormex/classicsearch', 'kormex/classicsearchdetailspage');
  },
  __classicSearchCallback(answer: AnswerTo<'classicSearch'>): void {
    this.setClassicSearchAvailability([]);
    kormex.appCtrl.deleteCacheByKey(storedOffers);
    const model = this.__readOffers(answer, ({ recommendations }) => recommendations);
    if (!model) return;
    const { recommendations, airFranceSubscriber, webfares, standard } = model;
    const { companies, stops } = findClassicChoices(model, recommendations ?? []);
    Object.assign(this.data, {
      ClassicSearchAvailability: recommendations,
      // The default sort order is alphabetical, so 10 stops come before 2.
      OutStopsList: stops.sort(),
      OutCompanyList: companies,
      ClassicSearchAvailabilityCompanies: companies,
      ClassicSearchFareFamilyServices: model.fareFamilyServices,
      ClassicSearchChangeabilityInfo: model.changeability,
      ClassicSearchRefundabilityInfo: model.refundability,
      airFranceSubscriber,
      webfares,
      standard,
    });
    this.setFareList();
    kormex.appCtrl.load('kormex/classicsearch');
    // Storing a long list takes longer than showing it, so show it first.
    whenIdle(() => this.__storeOffers(recommendations));
  },
  /** Stores the offers on the device, unless they have been replaced or cleared in the meantime. */
  __storeOffers(offers?: ClassicRecommendation[] | null): void {
    if (offers && this.getClassicSearchAvailability() === offers) kormex.appCtrl.addCache(storedOffers, offers);
  },
  setFareList(): void {
    const { WebSearch, Standard } = this.getResourceSet().res.searchByClassic.label;
    const { webfares, standard } = this.data;
    this.data.fareList = [...(webfares ? [WebSearch] : []), ...(standard || !webfares ? [Standard] : [])];
  },

  __startOfferSearch(given: SearchInput | string): SearchInput {
    const input = readRecord(given);
    input.airDepartureAirport ??= null;
    input.airArrivalAirport ??= null;
    this.__tellSearch(input);
    input.pageTicket = this.getPageTicket();
    return input;
  },

  /**
   * Returns the model of a response. A model with offers is returned even if it also contains errors, which the next
   * page then shows.
   */
  __readOffers<Model>(
    answer: Answer<Model>,
    findOffers: (model: Model) => unknown[] | null | undefined,
  ): (Model & AnswerModel) | null | undefined {
    const model = answer.response?.model;
    if (!model || !findOffers(model)?.length) return this.__handleResponse(answer);
    kormex.appCtrl.setPreviousWarnings((model.errors?.length ? model.errors : model.warnings) ?? null);
    return model;
  },

  __describePackage(input: SearchInput): PackageSearchRequest {
    const { departure, arrival, departureDate, arrivalDate } = input;
    const site = this.getSiteParameters() ?? {};
    // The text typed in the search form may be ambiguous, so prefer the airport that was matched or selected for it.
    const from = input.airDepartureAirport?.locationCode || departure.iata;
    const to = input.airArrivalAirport?.locationCode || arrival.iata;
    return {
      baseBounds: [
        { fromLocation: from, toLocation: to, dateTime: departureDate },
        { fromLocation: to, toLocation: from, dateTime: arrivalDate },
      ],
      products: (['AIR', 'HOTEL', 'CAR'] as const).filter((product) => site[`SITE_${product}`] === true),
    };
  },
});
