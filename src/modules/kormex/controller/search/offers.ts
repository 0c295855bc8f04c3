import type { PageId } from '#kormex/cfg/PageId';
import { getPageTemplate } from '#kormex/cfg/pageRows';
import { getClassicFilterOptions, getFilterOptions } from '#kormex/js/fares/filterOptions';
import { isPackageSearch } from '#kormex/js/page/returnToSearch';
import { offersStorageKey } from '#kormex/js/shared/offersStorageKey';
import { runWhenIdle } from '#kormex/js/shared/runWhenIdle';
import type { BoundInput } from '#kormex/records/fares/BoundInput';
import type { PackageSearchRequest } from '#kormex/records/packages/PackageSearchRequest';
import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { readRecord } from '../readRecord';
import type { ActionResponse, ResponseModel, ResponseTo } from '../server/responses';

/** Generates the style sheets of a template and its nested templates before they are needed. */
function generateStyleSheets(template: string): void {
  const { $css = [], $templates = [] } = Vanto.$classDefinitions[template];
  for (const sheet of $css) vanto.templates.CSSCtxtManager.getContext(sheet, { isTemplate: true }).getText();
  $templates.forEach(generateStyleSheets);
}

/**
 * Loads the templates of pages in advance, while the booking site is still searching for the offers that they will
 * show.
 */
function preloadPages(...pageIds: PageId[]): void {
  const templates = pageIds.map((pageId) => getPageTemplate(modules.kormex.cfg.FlowCfg[pageId]));
  Vanto.load({ templates, oncomplete: () => runWhenIdle(() => templates.forEach(generateStyleSheets)) });
}

/**
 * Requests the offers for a search, either for the whole trip at once or first for the outbound and then for the
 * inbound.
 */
export const offers = defineMembers<Controller>()({
  search(inputOrJson: SearchInput | string): void {
    const input = this.__prepareOfferSearch(inputOrJson);
    if (isPackageSearch(this)) {
      this.packageShopper.submitSearchRequest(this.__createPackageSearchRequest(input));
      preloadPages('kormex/packageshopper');
    } else {
      this._submitJsonRequest('search', input, { fn: this.__searchCallback });
      preloadPages('kormex/outbound');
    }
  },
  __searchCallback(response: ResponseTo<'search'>): void {
    this.__resetListView();
    const model = this.__readOffersResponse(response, ({ outbounds }) => outbounds);
    if (!model) return;
    const { fareGroups, outbounds, warnings } = model;
    const { companies, stops } = getFilterOptions(model, outbounds ?? []);
    this.data.outbounds = { fareGroups, recommendations: outbounds, boundNumber: 0 };
    Object.assign(this.data, { OutCompanyList: companies, OutStopsList: stops });
    kormex.appCtrl.load('kormex/outbound', warnings);
  },

  searchInbound(outboundOrJson: BoundInput | string): void {
    const outbound = readRecord(outboundOrJson);
    this.raiseEvent({ name: 'search.loading', messages: [this.getResourceSet().res.loader.label.selectOutbound] });
    this._submitJsonRequest('searchInbound', outbound, { fn: this.__searchInboundCallback, args: outbound });
  },
  __searchInboundCallback(response: ResponseTo<'searchInbound'>, outbound: BoundInput): void {
    this.raiseEvent('search.loaded');
    const model = this.__readOffersResponse(response, ({ inbounds }) => inbounds);
    // If the request failed, return before the filters are reset, so that the list of outbound offers stays as it is.
    if (!model) return;
    this.__resetListView();
    const { fareGroups, inbounds, warnings } = model;
    const { companies, stops } = getFilterOptions(model, inbounds ?? []);
    this.data.inbounds = { fareGroups, recommendations: inbounds, boundNumber: 1 };
    Object.assign(this.data, { InCompanyList: companies, InStopsList: stops, selectedOutbound: outbound });
    kormex.appCtrl.load('kormex/inbound', warnings);
  },

  classicSearch(inputOrJson: SearchInput | string): void {
    if (this.getSiteParameters()?.SITE_MOB_ENABLE_SBF !== true) {
      const messages = this.createError(101, 'E', this.getResourceSet().res.searchByClassic.label.SBFError);
      this.raiseEvent({ name: 'error.display', messages });
      return;
    }
    this.data.isClassicSearchActive = true;
    this._submitJsonRequest('classicSearch', this.__prepareOfferSearch(inputOrJson), {
      fn: this.__classicSearchCallback,
    });
    preloadPages('kormex/classicsearch', 'kormex/classicsearchdetailspage');
  },
  __classicSearchCallback(response: ResponseTo<'classicSearch'>): void {
    this.setClassicSearchAvailability([]);
    kormex.appCtrl.deleteCacheByKey(offersStorageKey);
    const model = this.__readOffersResponse(response, ({ recommendations }) => recommendations);
    if (!model) return;
    const { recommendations, airFranceSubscriber, webfares, standard } = model;
    const { companies, stops } = getClassicFilterOptions(model, recommendations ?? []);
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
    runWhenIdle(() => this.__cacheOffers(recommendations));
  },
  /** Stores the offers on the device, unless they have been replaced or cleared in the meantime. */
  __cacheOffers(recommendations?: ClassicRecommendation[] | null): void {
    if (recommendations && this.getClassicSearchAvailability() === recommendations)
      kormex.appCtrl.addCache(offersStorageKey, recommendations);
  },
  setFareList(): void {
    const { WebSearch, Standard } = this.getResourceSet().res.searchByClassic.label;
    const { webfares, standard } = this.data;
    this.data.fareList = [...(webfares ? [WebSearch] : []), ...(standard || !webfares ? [Standard] : [])];
  },

  __prepareOfferSearch(inputOrJson: SearchInput | string): SearchInput {
    const input = readRecord(inputOrJson);
    input.airDepartureAirport ??= null;
    input.airArrivalAirport ??= null;
    this.__showSearchLoader(input);
    input.pageTicket = this.getPageTicket();
    return input;
  },

  /**
   * Returns the model of a response. A model with offers is returned even if it also contains errors, which the next
   * page then shows.
   */
  __readOffersResponse<Model>(
    response: ActionResponse<Model>,
    getOffers: (model: Model) => unknown[] | null | undefined,
  ): (Model & ResponseModel) | null | undefined {
    const model = response.response?.model;
    if (!model || !getOffers(model)?.length) return this.__handleResponse(response);
    kormex.appCtrl.setPreviousWarnings((model.errors?.length ? model.errors : model.warnings) ?? null);
    return model;
  },

  __createPackageSearchRequest(input: SearchInput): PackageSearchRequest {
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
