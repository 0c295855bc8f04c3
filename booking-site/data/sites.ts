import type { SiteParameters } from '#kormex/records/SiteParameters';

const common: SiteParameters = {
  SITE_INACTIVITY_TIMEOUT: 20,
  SITE_FIRST_DAY_OF_WEEK: 1,

  SITE_AIR: true,
  SITE_RAIL: true,
  SITE_HOTEL: true,
  SITE_CAR: true,
  SITE_MOB_FDISPLAY_AIR: true,
  SITE_MOB_FDISPLAY_RAIL: true,
  SITE_MOB_FDISPLAY_HOTEL: true,
  SITE_MOB_FDISPLAY_SVBOOK: false,
  SITE_MOB_FDISPLAY_PSBOOK: false,
  SITE_MOB_ENABLE_FSE: true,
  SITE_MOB_CHECKIN_ENABLE: 'TRUE',
  SITE_MOB_BING_MAPS: false,
  SITE_MOB_BING_MAPS_KEY: '',

  SITE_DEFAULT_BOOKING_PAGE: 'Air',
  SITE_DEF_MIXED_SEARCH_OPT: 'AIR',
  SITE_RAIL_PROVIDER: 'SNCF',
  SITE_AIR_OUT_DEF_TIME: '0800',
  SITE_AIR_OUT_DEF_ANY_TIME: false,
  SITE_AIR_IN_DEF_TIME: '1800',
  SITE_AIR_IN_DEF_ANY_TIME: false,
  SITE_RAIL_DEFAULT_TIME: '0800',
  SITE_RAIL_IN_DEF_TIME: '1800',
  SITE_MIN_AVAIL_DATE_SPAN: 'H2',
  SITE_TRAIN_MIN_AVAIL: 'H1',
  SITE_MINIMAL_TIME_WINDOW: 1,
  SITE_MAX_TIME_WINDOW_OSS: 12,
  SITE_TIME_WINDOW_DEFAULT: 'H2',
  SITE_IN_DATE_FLEXIBILITY: false,
  SITE_ALLOW_DIRECT_FLIGHTS: true,
  SITE_DEF_USE_DIRECT_TRIP: false,
  SITE_DISP_AIR_ADV_SRCH: true,
  SITE_DISP_RAIL_ADV_SRCH: true,

  SITE_ACTIVATE_OSS: true,
  SITE_FORCE_SV_DEFAULT_FG: true,
  SITE_MOB_ENABLE_SBF: true,
  SITE_GDS_USED: '1A',
  SITE_PASS_GDS: false,
  SITE_ENABLE_LST_FARES: true,
  SITE_ENBL_MGDS_MULTI_FARE: false,
  SITE_MOB_ENBLE_MIDMKT_SBF: true,
  SITE_MOB_ENBLE_MIDMKT_SV: true,
  SITE_SUPPORT_OW_LST_FARE: false,
  SITE_SHOW_PROVIDER_PREF: true,
  SITE_ACTIVATE_FARE_FAMILY: true,
  SITE_ACTIVATE_FF_DESC: true,
  SITE_SV_CELL_SHOW_FF_NAME: true,
  SITE_SV_CELL_SHOW_BAGGAGE: true,
  SITE_SHOW_BAGGAGE_INFO: true,
  SITE_MOB_ENABLE_BAG: true,
  SITE_SPEC_SERV_CHARGEABLE: true,
  SITE_CSSR_NEW_OUTPUT: true,
  SITE_OSS_SHOW_SRV_ICO_REC: true,
  SITE_ENABLE_MINI_RULES: true,
  SITE_PNR_PRIC_FULL_TPCBRQ: true,

  SITE_DISPLAY_TRPREAS: 'YES',
  SITE_MANDATORY_TRPREAS: 'NO',
  SITE_ENABLE_PROJECT_CODE: 'FALSE',
  SITE_OB_FEE_ACTIVATION: false,
  SITE_JUSTIFY_NOHOTEL: 'N',
  SITE_MAX_HOTEL_IN_SB: '6',
  SITE_ALLOW_MOP_MODIF: true,
  SITE_USE_FREQFLY_SHARING: false,
  SITE_WF_NEW_LUGGAGE_FWK: true,
  SITE_TSA_FINISH_TRIP: true,

  SITE_ALLOW_PNR_CANCEL: true,
  SITE_ALLOW_TKT_PNR_CANCEL: false,
  SITE_CANC_JUST_AFTER_BOOK: false,
  SITE_SELECT_APPROVER: false,
  SITE_DISP_TRIP_PLAN_RULES: false,
  SITE_MAIL_FROM: 'trips@nordhaven.example.com',

  SITE_CAL_SRCH_BEFORE_EVT: 1440,
  SITE_CAL_SRCH_AFTER_EVT: 180,
  SITE_CAL_AIR_CHECKIN_DUR: 120,
  SITE_CAL_TRN_CHECKIN_DUR: 120,
  SITE_CAL_AIR_CHECKIN_EVT: true,
  SITE_CAL_AIR_FLIGHT_EVT: true,
  SITE_CAL_TRN_CHECKIN_EVT: true,
  SITE_CAL_TRN_TRAIN_EVT: true,
  SITE_CAL_HTL_EVT: true,
  SITE_CAL_CAR_EVT: true,
  SITE_CAL_TCONCIERGE_LINK: false,
  SITE_CAL_TRIP_SHR: true,
  SITE_CAL_DEBUG: false,

  tripReasons: [
    { code: 'CUSTOMER', name: 'Customer visit', airLineCode: null, useAddress: false, value: null },
    { code: 'INTERNAL', name: 'Internal meeting', airLineCode: null, useAddress: false, value: null },
    { code: 'TRAINING', name: 'Training', airLineCode: null, useAddress: false, value: null },
  ],
  contact: {
    person: 'Nordhaven Travel Desk',
    business_phone: '+44 20 5550 0130',
    mobile_phone: '+44 20 5550 0131',
    home_phone: '+44 20 5550 0139',
    fax_phone: '',
    email: 'travel@nordhaven.example',
    address1: '18 Wharf Lane',
    address2: '',
    city: 'London',
    state: '',
    zipcode: 'E14 9TP',
    country: 'United Kingdom',
  },
};

export const siteCodes = ['NORDMAIN', 'NORDTRIP', 'ORINPACK', 'KESTMAIN'] as const;
export type SiteCode = (typeof siteCodes)[number];

/**
 * The site codes that a device sends before it knows its own site. Activation requests through the phone's native HTTP
 * client send `root`, and other requests send `default`.
 */
export const activationSites = { default: '6ADA6ADA', root: 'OFSFJKVW' } as const;

/**
 * Returns the code of the company that owns a site: the first four characters of the site code, written twice. For
 * example, "NORDNORD" owns the site "NORDMAIN".
 */
export const getCompanyCode = (siteCode: string): string => siteCode.slice(0, 4).repeat(2);

export const initialSiteParameters: Record<SiteCode, SiteParameters> = {
  NORDMAIN: {
    ...common,
    SITE_MOB_FDISPLAY_SVBOOK: true,
    privacyStatementInfo: {
      LANG_PRIVACY_STAT: 'Privacy',
      PRIVACY_STATEMENT_TITLE: 'How Nordhaven treats your travel data',
      PRIVACY_STATEMENT_TEXT:
        'Your travel data are used to book, change and pay for your trips and to reach you while you travel. They are kept for as long as company law requires.',
      PRIVACY_STATEMENT_URL: 'https://www.nordhaven.example/privacy',
    },
  },
  /** A site whose trips are booked by an assistant. The application only shows them. */
  NORDTRIP: common,
  /** A site that also sells packages of a flight, a hotel and a car. */
  ORINPACK: {
    ...common,
    SITE_MOB_FDISPLAY_SVBOOK: true,
    SITE_MOB_FDISPLAY_PSBOOK: true,
    SITE_ENABLE_PROJECT_CODE: 'NO_ACTIVITY',
    SITE_MAIL_FROM: 'trips@orinda.example.com',
    contact: {
      person: 'Orinda Trips',
      business_phone: '+1 212 555 0110',
      mobile_phone: '+1 212 555 0111',
      home_phone: '+1 212 555 0119',
      fax_phone: '',
      email: 'trips@orinda.example',
      address1: '44 Cooper Slip',
      address2: 'Floor 9',
      city: 'New York',
      state: 'NY',
      zipcode: '10038',
      country: 'United States',
    },
    // This company has no privacy statement of its own, but uses that of the company that runs the booking sites.
    privacyStatementInfo: { LANG_PRIVACY_STAT: 'Privacy' },
  },
  /** A site with strict rules. For example, travellers have to describe the reason for each trip. */
  KESTMAIN: {
    ...common,
    SITE_MOB_FDISPLAY_SVBOOK: true,
    SITE_ENABLE_PROJECT_CODE: 'ACTIVITY',
    SITE_OB_FEE_ACTIVATION: true,
    SITE_JUSTIFY_NOHOTEL: 'Y',
    SITE_USE_FREQFLY_SHARING: true,
    SITE_WF_NEW_LUGGAGE_FWK: false,
    SITE_MOB_BING_MAPS: true,
    // With `false`, the type of result list depends on the search. For trips to another continent, the list shows one
    // bound at a time. Otherwise, each entry of the list is a complete trip.
    SITE_FORCE_SV_DEFAULT_FG: false,
    SITE_MIN_AVAIL_DATE_SPAN: 'D1',
    SITE_SUPPORT_OW_LST_FARE: true,
    SITE_SHOW_PROVIDER_PREF: false,
    SITE_DISP_TRIP_PLAN_RULES: true,
    SITE_ENABLE_MINI_RULES: false,
    SITE_SELECT_APPROVER: true,
    SITE_MANDATORY_TRPREAS: 'YES',
    SITE_MAIL_FROM: 'travel@kestrel.example.com',
    contact: {
      person: 'Kestrel Travel',
      business_phone: '+31 20 555 0160',
      mobile_phone: '+31 20 555 0161',
      home_phone: '+31 20 555 0169',
      fax_phone: '',
      email: 'travel@kestrel.example',
      address1: 'Sluiskade 31',
      address2: '',
      city: 'Amsterdam',
      state: '',
      zipcode: '1019 KD',
      country: 'Netherlands',
    },
    privacyStatementInfo: { LANG_PRIVACY_STAT: 'Privacy' },
  },
};
