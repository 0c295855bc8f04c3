/*
 * Builds the inner SVG markup of the icons as strings, without a root element around it. Most
 * drawings are put together once, while the module loads, by looking up path outlines and joining
 * the resulting elements, so they are constant strings. The others are functions, because they
 * need a text, a colour or a fresh gradient id for each use, and code that looks up an icon by a
 * variable name has to tell the two kinds apart. Within a drawing, later elements cover earlier
 * ones, so backgrounds come first. A second table, keyed by the same icon names, describes the
 * root elements that some of the icons need.
 */
import { outlines } from './outlines';

/** A drawing, or the function that makes it from what the icon shows besides. */
type Drawing = string | ((argument: string) => string);

/**
 * Fixes the colour of the facility and attribute icons, which otherwise reuse the outlines of
 * icons that take the surrounding fill colour.
 */
const grey = '#787878';
/**
 * One step darker than `grey` in each channel, 119 instead of 120. Merging the two constants would
 * change the markup of the icons for dangerous goods.
 */
const dangerGrey = '#777777';
/**
 * Mostly for shapes that lie on a coloured one. `ico_moreOptions` uses it without a background of
 * its own, so it shows up only where the page behind it is darker.
 */
const white = '#fff';
/**
 * Background of the disabled "add" icons. Their enabled counterparts leave the square without a
 * colour, so that it takes the surrounding fill colour.
 */
const disabledSquare = '#E5E5E5';
/**
 * Colour of the shape on a `disabledSquare`. It is a little darker than the square, so the shape
 * stays recognizable with low contrast.
 */
const disabledShape = '#C7C9C7';
/**
 * From strong to pale, read by the indexes 0 to 2 for the three planes and the three trains. If an
 * entry were missing, `shape` would get no colour and that plane or train would take the
 * surrounding fill colour.
 */
const nearAndFar = ['#00A9E0', '#26B6E5', '#4CC3E9'];

/** Without a colour the shape takes the fill colour of the surrounding elements. */
function shape(outline: keyof typeof outlines, colour?: string): string {
  // An empty colour counts as no colour. For example, `shape('star')` gives a path with just its
  // `d` attribute, while `shape('star', grey)` puts `style="fill:#787878"` before it. The inline
  // style wins over an inherited fill. The colour can be any fill value: 'none' leaves the inside
  // of the outline unpainted, and a `url(#...)` refers to a gradient.
  return `<path${colour ? ` style="fill:${colour}"` : ''} d="${outlines[outline]}"/>`;
}

/**
 * `baseline` is a percentage of the height of the view box, measured from the top, and `size` is
 * in view box units. In a box of 500 by 500, '80%' puts the foot of the text at 400.
 */
function label(text: string, baseline: string, size: number, colour: string): string {
  // With `text-anchor="middle"`, the 50% is the middle of the text and not its start, so texts of
  // one or several characters are centred alike.
  return `<text x="50%" y="${baseline}" text-anchor="middle" font-size="${size}" style="fill:${colour}">${text}</text>`;
}

/** A shape in the colour that the caller gives. */
function tinted(outline: keyof typeof outlines) {
  // The outline is fixed when the table of icons is built, and the colour is filled in at each
  // call. An empty colour leaves the shape in the surrounding fill colour.
  return (colour: string): string => shape(outline, colour);
}

/**
 * One entry for each spoke. `spokes` turns each by a further 30 degrees, so exactly twelve entries
 * fill the circle; more would overlap the first spokes, and fewer would leave a gap.
 */
const opacities = [1, 0.92, 0.84, 0.76, 0.68, 0.62, 0.54, 0.46, 0.38, 0.3, 0.22, 0.14];
/**
 * The index counts the steps from the opaque spoke, so the order of `opacities` decides how the
 * wheel fades.
 */
const spokes = opacities.map((opacity, hour) => {
  // A negative angle turns counterclockwise in SVG, around the centre of a 500 by 500 box. The
  // spoke with index 3, for example, is turned by -90 degrees and has the opacity 0.76, so the
  // wheel fades counterclockwise from the opaque spoke.
  return `<g opacity="${opacity}"><path transform="rotate(${-30 * hour} 250 250)" d="${outlines.spoke}"/></g>`;
});

/**
 * The offsets must rise from 0 to 1, because SVG raises a stop that is smaller than its
 * predecessor to the predecessor's offset. The stops are the same for each tick, so they are built
 * once, and `policyTick` adds the element with the id around them.
 */
const policyStops = [
  [0, '#B8E9F3'],
  [0.235, '#84B5D5'],
  [0.4826, '#5586BA'],
  [0.7017, '#3364A6'],
  [0.8816, '#1E4F9A'],
  [1, '#164796'],
].map(([offset, colour]) => `<stop offset="${offset}" stop-color="${colour}"/>`);
/**
 * Shared by all ticks and never reset. Starting again from 0 could put the same id on a page
 * twice, and a fill would then refer to whichever gradient comes first, even if that one is
 * hidden.
 */
let gradients = 0;

/** A gradient in a hidden element draws nothing, so each tick brings its own. */
function policyTick(): string {
  // The counter rises before it is used, so the first tick gets `policyTick1` and the second
  // `policyTick2`. Each call therefore returns different markup; storing one result and inserting
  // it twice would duplicate the id.
  const id = `policyTick${++gradients}`;
  // With `x2="0"` and `y2="1"` the gradient runs from the pale stop at the top to the dark one at
  // the bottom. The square must use the same id as the gradient in front of it, and the white
  // check comes last so that the square doesn't cover it.
  return `<linearGradient id="${id}" x2="0" y2="1">${policyStops.join('')}</linearGradient>${shape('square', `url(#${id})`)}${shape('checkOnSquare', white)}`;
}

/**
 * Draws a bar of the placeholder icons. The bar has no fill of its own, just the class `st0` for
 * styling. The coordinates belong to the box of 401.3 by 89.3 in `roots`: the longest bar ends at
 * 54 + 337 = 391 and the lowest at 67 + 15 = 82, so both fit.
 */
const strip = (x: number, y: number, width: number, height: number): string =>
  `<rect class="st0" x="${x}" y="${y}" width="${width}" height="${height}"/>`;

/** Icon name to drawing. */
export const icons = {
  ico_trip_tools: shape('rectangles'),
  arrow_down: shape('chevronDown'),
  arrow_up: shape('chevronUp'),
  arrow_less: shape('thinDown'),
  ico_inf: shape('discInformation'),
  arrow_more: shape('thinUp'),
  arrow_next: shape('thinRight'),
  arrow_previous: shape('thinLeft'),

  icon_hotel_ac: shape('snowflake'),
  icon_hotel_bar: shape('cocktail'),
  icon_hotel_breakfast: shape('cup'),
  icon_hotel_business_center: shape('monitor'),
  icon_hotel_gym: shape('weights'),
  icon_hotel_internet: shape('atSign'),
  icon_hotel_laundry: shape('washingMachine'),
  icon_hotel_meeting_room: shape('board'),
  icon_hotel_parking: shape('parking'),
  icon_hotel_pet: shape('dog'),
  icon_hotel_pool: shape('swimmer'),
  icon_hotel_restaurant: shape('cutlery'),
  icon_hotel_room_service: shape('waiter'),
  ico_demo:
    shape('targetOuter') +
    shape('targetInner') +
    shape('targetHand') +
    shape('targetOuter', 'none') +
    shape('targetInner', 'none'),
  icon_hotel_safety_box: shape('safe'),
  icon_hotel_spa: shape('lotus'),

  IcoFacilityAIR: shape('snowflake', grey),
  IcoFacilityBAR: shape('cocktail', grey),
  IcoFacilityBUS: shape('monitor', grey),
  IcoFacilityHEA: shape('weights', grey),
  IcoFacilityLAU: shape('washingMachine', grey),
  IcoFacilityMEE: shape('board', grey),
  IcoFacilityPAR: shape('parking', grey),
  IcoFacilityPCH: shape('atSign', grey),
  IcoFacilityPET: shape('dog', grey),
  IcoFacilityRES: shape('cutlery', grey),
  IcoFacilityROO: shape('waiter', grey),
  IcoFacilitySAF: shape('safe', grey),
  IcoFacilitySPA: shape('lotus', grey),
  IcoFacilitySWI: shape('swimmer', grey),

  expandArrow: shape('chevronDown'),
  collapseArrow: shape('chevronUp'),
  ico_AttributeTransmission: shape('gearShift', grey),
  ico_AttributeAC: shape('snowflake', grey),
  ico_AttributeDoor: shape('carDoor', grey),
  ico_iv_valid: shape('checkSquare'),
  ico_iv_invalid: shape('crossLight'),

  ico_ac: shape('snowflake'),
  ico_air: shape('plane'),
  ico_air_rail: shape('planeAndTrain'),
  ico_back: shape('back'),
  ico_baggage: shape('suitcase'),
  ico_bus: shape('bus'),
  ico_calendar: shape('calendar'),
  ico_calendar_empty: shape('calendarSheet'),
  // The number comes after the sheet so that it's drawn on top. The foot of the text is at 80% of
  // the height.
  ico_calendar_empty_New: (days: string) => shape('calendarSheet') + label(days, '80%', 200, '#a6a6a8'),
  ico_car: shape('car'),
  ico_car_transmission: shape('gearShift'),
  ico_check: shape('check'),
  ico_city: shape('towers'),
  ico_city_map: shape('mapPin'),
  ico_cruise: shape('ship'),
  ico_delete: shape('crossSquare'),
  ico_door: shape('carDoor'),
  ico_downloaded: shape('discDownload'),
  ico_filter: shape('funnel'),
  ico_filter_sort: shape('funnelAndArrows'),
  ico_filters_sort: shape('funnelAndArrows'),
  ico_flexible: shape('arrowsApart'),
  ico_ground_transportation: shape('taxiAndBus'),
  ico_hotel: shape('house'),
  ico_layover: shape('arrowsCrossing'),
  ico_locate: shape('pointerNorthEast'),
  ico_location: shape('pin'),
  ico_login: shape('key'),
  ico_logout: shape('power'),
  ico_map: shape('map'),
  ico_menu: shape('menu'),
  ico_more: shape('plus'),
  ico_moreOptions: shape('dotsRaised', white),
  ico_one_way: shape('arrowRight'),
  ico_origin: shape('pinReturn'),
  ico_others: shape('dots'),
  ico_pax: shape('person'),
  ico_profile: shape('badge'),
  ico_qrcode: shape('qrCode'),

  ico_rail: shape('train'),
  ico_round_trip: shape('arrowsOpposed'),
  ico_search: shape('search'),
  ico_search_radius: shape('searchGlobe'),
  ico_seat: shape('seated'),
  ico_settings: shape('cog'),
  ico_sort: shape('arrowsSorting'),
  ico_stops: shape('tag'),
  ico_stops_empty: shape('tagEmpty'),
  ico_stops_empty2: shape('tagEmpty'),
  ico_suitcase: shape('briefcase'),
  ico_tag: shape('barCode'),
  ico_taxi: shape('taxi'),
  ico_time: shape('clock'),
  ico_trash: shape('bin'),
  ico_travellers: shape('personList'),
  ico_walk: shape('walking'),
  ico_x: shape('cross'),
  ico_x_trash: shape('crossAndBin'),
  pointer_up: shape('pointerUp'),
  policy_in: shape('shield', '#00D728') + shape('checkOnShield', '#FFFFFF'),
  policy_out: shape('shield', '#D70000') + shape('exclamation', '#FFFFFF'),
  star: shape('star'),

  arrow_left: shape('chevronLeft'),
  arrow_right: shape('chevronRight'),
  circle_check: shape('discChecked'),
  confirmArrow_left: shape('thinLeft'),
  confirmArrow_right: shape('thinRight'),
  down_arrow: shape('chevronDown'),
  ico_selected_none: shape('ring'),
  ico_empty_photo: `<path style="fill:#A6A6A8" d="M0 0h500v500h-500z"/>${shape('camera', '#767678')}`,
  ico_webfare: shape('discW'),
  ico_webfare_new: shape('disc', '#fcfad2') + shape('lettersW', '#f78115'),
  ico_air_webfare: shape('planeWeb'),
  ico_offline: shape('discFiveSixths') + shape('arrowInDisc', 'white'),
  ico_warning: shape('warning'),
  loading: spokes.join(''),
  ico_subscriber: shape('card'),
  ico_subscriber_new:
    shape('cardFrame', '#3a4a6f') +
    shape('cardField', '#ffffff') +
    shape('cardBand', '#c3def1') +
    shape('cardPerson', '#3a4a6f') +
    shape('cardLines', '#a5adbf'),
  star_prefered: shape('asterisk'),
  star_prefered_not: shape('asteriskSmall') + shape('prohibition', '#C02026'),
  IcoAwardHotel: shape('star', grey),
  ico_submit: shape('checkBold'),

  ico_batteries: shape('battery', dangerGrey),
  ico_explosives: shape('explosion', dangerGrey),
  ico_lighters: shape('lighter', dangerGrey),
  ico_aerosols: shape('sprayCan', dangerGrey),
  ico_oxygen: shape('gasCylinders', dangerGrey),
  ico_flammable: shape('canister', dangerGrey),
  ico_poison: shape('poison', dangerGrey),
  ico_corrosive: shape('acid', dangerGrey),

  ico_add_air_withbg: shape('square') + shape('planePlus', white),
  ico_add_air_withbg_disabled: shape('square', disabledSquare) + shape('planePlus', disabledShape),
  ico_add_rail_withbg: shape('square') + shape('trainPlus', white),
  ico_add_rail_withbg_disabled: shape('square', disabledSquare) + shape('trainPlus', disabledShape),
  ico_add_hotel_withbg: shape('square') + shape('housePlus', white),
  ico_add_hotel_withbg_disabled: shape('square', disabledSquare) + shape('housePlus', disabledShape),
  ico_disabled_tickmark: shape('checkBox', '#a6a6a8'),
  ico_mobile: shape('phoneDownload'),
  ico_multiple_Airlines:
    shape('planeOfThree1', nearAndFar[0]) +
    shape('planeOfThree2', nearAndFar[1]) +
    shape('planeOfThree3', nearAndFar[2]),
  ico_multiple_Rail:
    shape('trainOfThree1', nearAndFar[0]) +
    shape('trainOfThree2', nearAndFar[1]) +
    shape('trainOfThree3', nearAndFar[2]),
  ico_bag_icon: shape('suitcaseWide'),
  ico_nobag_icon: shape('suitcaseWide', '#a6a6a8') + shape('strikethrough', '#FF0000'),
  ico_policy_tick: policyTick,
  ico_back_to_top: shape('disc', '#eaeaea') + shape('arrowToTop'),
  img_down_arrow: shape('chevronDown'),
  ico_air_ticked_smart_search: shape('planeChecked'),
  ico_fare_type: shape('ticket'),
  ico_price: shape('coins'),
  // The text is white, so it is readable only while the surrounding fill colour, which the
  // suitcase takes, is dark enough. In the default box its baseline is at 400.
  ico_bag_allowance_icon: (allowance: string) => shape('suitcaseWide') + label(allowance, '80%', 250, 'white'),
  ico_contact_info: shape('handset'),

  ico_air_trip_finish: shape('plane'),
  ico_rail_trip_finish: shape('train'),
  ico_car_trip_finish: shape('carPlain'),
  ico_hotel_trip_finish: shape('house'),
  ico_others_trip_finish: shape('dotsSquare'),
  ico_right_arrow_trip_finish: shape('arrowThin'),
  // The larger text needs a higher baseline to look centred in the disc: 77% of 500 is 385.
  ico_number_circle_trip_finish: (number: string) => shape('disc') + label(number, '77%', 300, 'white'),
  ico_ticked_circle_trip_finish: shape('disc', '#00d728') + shape('checkOnDisc', '#ffffff'),

  ico_more_services: shape('handshake'),
  ico_privacy: `${shape('padlock')}${shape('shackleInside', '#f7f7fa')}<circle cx="100" cy="100" r="80" stroke-width="12" style="fill:none"/>`,
  ico_pull_refresh: shape('refresh'),
  ico_addToCalendar: shape('plane'),
  ico_addToCalendar_new: shape('calendarPlus'),
  ico_shareTrip: shape('envelope'),
  ico_midmarket_more: shape('chevronDown'),
  ico_midmarket_less: shape('chevronUp'),
  ico_addToBaggage: shape('briefcaseStrapped'),
  ico_baggageIcon: shape('trolley'),
  ico_additionalBaggage: shape('suitcasePanels'),
  ico_additionalBaggage_new: `<title>ico_add_baggage1</title>${shape('suitcasePlain')}${shape('straps', white)}${shape('discAtCorner')}${shape('plusAtCorner', white)}`,
  ico_error_message: tinted('signError'),
  ico_warning_message: tinted('signWarning'),
  ico_info_message: tinted('signInformation'),
  ico_sliderUp: tinted('caret'),
  ico_more_options_plus: shape('plusSmall'),
  ico_more_options_minus: shape('minusSmall'),
  ico_backButton: shape('thinLeft'),
  ico_backForward: shape('thinRight'),
  ico_detailed_placeholder: `<ellipse class="st0" cx="21" cy="14.5" rx="17" ry="12"/>${strip(54, 7, 337, 15)}${strip(54, 37, 265, 15)}${strip(54, 67, 209, 15)}`,
  ico_placeholder: strip(12, 12, 337, 25) + strip(42, 52, 265, 25),
  ico_switch_location: `<title>ico_flip</title>${shape('flipBars')}`,
  ico_switch_location_flipped: `<title>ico_flip-down</title>${shape('flipBarsMirrored')}`,
} satisfies Record<string, Drawing>;

/**
 * All fields are optional, and an empty object in `roots` still means something: the icon is
 * listed there, but sets no size, box or class of its own.
 */
export interface Root {
  /**
   * Text with or without a unit, such as '28px', '2em', '100%' or '50'. SVG reads a number without
   * a unit as pixels.
   */
  width?: string;
  /**
   * In `roots`, an icon sets both the width and the height or neither of them.
   */
  height?: string;
  /** 500 by 500 unless given. */
  box?: string;
  /**
   * Set just for the plus and minus icons that share the class `expansionIcon`.
   */
  className?: string;
}

/** The root elements of the icons that don't take their size from the size word. */
export const roots: { [icon in keyof typeof icons]?: Root } = {
  ico_back: {},
  ico_mobile: {},
  ico_multiple_Airlines: {},
  ico_multiple_Rail: {},
  ico_bag_icon: {},
  ico_nobag_icon: {},
  ico_policy_tick: {},
  ico_back_to_top: {},
  img_down_arrow: { width: '500px', height: '500px' },
  ico_air_ticked_smart_search: {},
  ico_fare_type: {},
  ico_price: {},
  ico_bag_allowance_icon: {},
  ico_contact_info: { width: '500px', height: '500px' },
  ico_air_trip_finish: { width: '50', height: '50' },
  ico_rail_trip_finish: { width: '50', height: '50' },
  ico_car_trip_finish: { width: '28px', height: '28px' },
  ico_hotel_trip_finish: { width: '50', height: '50' },
  ico_others_trip_finish: {},
  ico_right_arrow_trip_finish: {},
  ico_number_circle_trip_finish: {},
  ico_ticked_circle_trip_finish: {},
  ico_more_services: { width: '2em', height: '2em' },
  ico_privacy: { width: '200px', height: '200px', box: '200 200' },
  ico_pull_refresh: {},
  ico_midmarket_more: { width: '25px', height: '25px' },
  ico_midmarket_less: {},
  ico_additionalBaggage: { box: '100 100' },
  ico_additionalBaggage_new: { box: '494.76 484.6' },
  ico_error_message: { box: '24 24' },
  ico_warning_message: { box: '24 24' },
  ico_info_message: { box: '24 24' },
  ico_sliderUp: { width: '100%', height: '24px', box: '24 24' },
  ico_more_options_plus: { box: '24 24', className: 'expansionIcon' },
  ico_more_options_minus: { box: '24 24', className: 'expansionIcon' },
  ico_detailed_placeholder: { box: '401.3 89.3' },
  ico_placeholder: { box: '401.3 89.3' },
  ico_switch_location: { box: '257.93 487.51' },
  ico_switch_location_flipped: { box: '255.73 487.95' },
};
