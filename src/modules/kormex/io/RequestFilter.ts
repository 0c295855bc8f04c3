import { getTextFolderForLocale } from '#plugins/phoneTexts';
import type { IORequest } from '#vanto/core/IORequest';
import type { RequestObject } from '#vanto/modules/RequestObject';
import { getDaysSinceDemoDay, moveDates } from './demoDates';

/** The fields of the application controller that select which product the demo shows. */
type DemoProduct =
  'mockAir' | 'mockWebfare' | 'mockRail' | 'mockAirRail' | 'mockAirWebfare' | 'mockHotel' | 'mockCar' | 'mockAll';

interface PackagedResponse {
  /** The name of a field of the application controller. If set, the response is used only while that field is true. */
  product?: DemoProduct;
  /** The name of the packaged file with the response, without its extension. */
  file: string;
  /** How long the response is delayed, in milliseconds. */
  delay?: number;
}

const createProductResponses = (delay: number, files: Partial<Record<DemoProduct, string>>): PackagedResponse[] =>
  Object.entries(files).map(([product, file]) => ({ product: product as DemoProduct, file, delay }));

/** The possible responses to each server action. The first response whose `product` is missing or enabled is used. */
const packagedResponses: Record<string, PackagedResponse[] | undefined> = {
  newActivation: [{ file: 'newActivation', delay: 200 }],
  mobileLogin: [{ file: 'mobileLoginMock', delay: 200 }],
  activate: [{ file: 'activation', delay: 200 }],
  locin: [{ file: 'login', delay: 200 }],
  autoComplete: [{ file: 'autocomplete', delay: 100 }],
  initSearch: [{ file: 'initSearch', delay: 100 }],
  initAirportsForMixedSearch: [{ file: 'initAirportsForMixedSearch', delay: 100 }],
  search: [{ file: 'searchOutbound', delay: 1000 }],
  searchPackageShopper: [{ file: 'packageshopper', delay: 100 }],
  searchInbound: [{ file: 'searchInbound', delay: 500 }],
  summary: [
    ...createProductResponses(200, {
      mockAir: 'summaryAir',
      mockWebfare: 'summaryWebfare',
      mockRail: 'summaryRail',
      mockAirRail: 'summaryAirRail',
      mockAirWebfare: 'summaryAirWebfare',
      mockHotel: 'summaryHotel',
    }),
  ],
  retrievePurcCond: [{ file: 'retrievePurcCond', delay: 200 }],
  retrieveMiniRules: [{ file: 'retrieveMiniRules', delay: 200 }],
  tripFinish: [
    { product: 'mockHotel', file: 'tripFinishHotel' },
    { file: 'tripFinish', delay: 500 },
  ],
  checkout: [
    ...createProductResponses(200, {
      mockAir: 'confirmationAir',
      mockWebfare: 'confirmationWebfare',
      mockRail: 'checkout',
      mockAirRail: 'confirmationAirRail',
      mockAirWebfare: 'checkout',
      mockHotel: 'confirmationHotel',
    }),
  ],
  retrieve: [
    ...createProductResponses(500, {
      mockAir: 'retrieveAirPNR',
      mockRail: 'retrieveRailPNR',
      mockHotel: 'retrieveHotelPNR',
      mockCar: 'retrieveCarPNR',
      mockAll: 'RetrieveAirRailHotelCarPNR',
    }),
    { file: 'retrieve', delay: 500 },
  ],
  getPnrsList: [{ file: 'getPnrsList', delay: 500 }],
  'summary@checkout': [{ file: 'hotelSummary' }],
  bookPackageShopper: [{ file: 'confirmationPackageShopper' }],
  'init@outlook': [{ file: 'initOutlookMock', delay: 200 }],
};

/**
 * The response to a server action for which `packagedResponses` has no match. It only reports success. The request
 * isn't sent to the booking site, because the site doesn't know the demo's traveller.
 */
const defaultResponse: PackagedResponse = { file: 'done' };

/**
 * Returns the key of an action in `packagedResponses`. A request names the module of its action in one of two ways: in
 * the name of the action, as in "init@outlook", or in `moduleName`. The actions for packages are listed without it.
 */
const getResponseKey = ({ actionName = '', moduleName }: Partial<RequestObject>): string =>
  actionName === 'init' && moduleName === 'modules.outlook'
    ? 'init@outlook'
    : actionName.replace('@packageshopper', '');

const folder = 'modules/kormex/mocks/';

/**
 * Sets the preferred language of the demo's traveller to the language of the phone, or to English if the application
 * has no texts in that language.
 */
const replaceTravellerLanguage = (text: string): string =>
  text.replace(/("preferredLanguage":")\w+/, `$1${getTextFolderForLocale(locale).toUpperCase()}`);

/** In demo mode, responds to server actions with packaged files. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.io.RequestFilter',
  $extends: 'vanto.core.IOFilter',
  $prototype: {
    onRequest(request: IORequest): void {
      if (request.sender?.classpath !== 'vanto.modules.RequestMgr') return;
      const responses = packagedResponses[getResponseKey(request.sender.requestObject ?? {})];
      const { file, delay } = responses?.find(({ product }) => !product || kormex.appCtrl[product]) ?? defaultResponse;
      if (delay) request.delay = delay;
      this.redirectToFile(request, `${folder}${file}.xml`, true);
    },

    /** Moves the dates in a packaged response to the present, and sets the language of the demo's traveller. */
    onResponse({ url, res }: IORequest): void {
      if (!res?.responseText || !url.includes(folder)) return;
      res.responseText = replaceTravellerLanguage(moveDates(res.responseText, getDaysSinceDemoDay()));
      res.responseXML = new DOMParser().parseFromString(res.responseText, 'text/xml');
    },
  },
});
