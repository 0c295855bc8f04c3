import type { Marker } from 'leaflet';
import { findImage } from '#kormex/js/helpers/images';
import { findMapKey } from '#kormex/js/trips/findMapKey';
import type { MapPoint } from '#kormex/map/InteractiveMap';

export interface MapPlace {
  /** The coordinates of the place, in degrees. */
  latitude?: number | null;
  longitude?: number | null;
  address?: string;
  pinName?: string;
  /** Whether a tap on the pin shows `pinName`. */
  showPinName?: boolean;
}

export interface MapCardData {
  type: 'car' | 'hotel';
  /** Distinguishes the maps of a page. It becomes part of the element's id. */
  mapName: string;
  /** Any non-empty string hides the frame of the map and the address of `departure`. */
  app?: string;
  /** The place to show, or the first of two places. */
  departure: MapPlace;
  arrival?: MapPlace;
  /** The code of the car rental company. */
  companyCode?: string;
}

type End = 'departure' | 'arrival';

interface Pin {
  mark: Marker;
  /** A box above the pin that shows the name of the place. */
  infobox?: { mark: Marker; box: HTMLElement };
}

/**
 * The anchor points of a pin and of its name box, in pixels from the upper left corner. The map places these points at
 * the coordinates.
 */
const pinPoint: [number, number] = [11, 35];
const infoboxPoint: [number, number] = [73, 114];

const mapZoom = 12;

const pictures = { departure: 'ico_location_green', arrival: 'ico_location_red' };

const hasPoint = (place?: MapPlace): place is MapPlace =>
  !isUndefined(place?.latitude) && !isUndefined(place?.longitude);

const findPoint = ({ latitude, longitude }: MapPlace): MapPoint => [Number(latitude), Number(longitude)];

const findMean = (first: number, second: number): number => Number(((first + second) / 2).toFixed(6));

const hasInfobox = (place?: MapPlace): boolean => !!place?.showPinName && !!place.pinName;

function createElement(className: string, ...content: (Node | string)[]): HTMLElement {
  const element = document.createElement('div');
  element.className = className;
  element.append(...content);
  return element;
}

/** A map that shows one or two places with their addresses. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.MapCardScript',
  $fields: {} as {
    data: MapCardData;
    mapKey: string;
    map: modules.kormex.map.InteractiveMap;
    pins: Partial<Record<End, Pin>>;
    isGone?: boolean;
  },
  $destructor: function () {
    this.isGone = true;
    this.map?.$dispose();
  },
  $prototype: {
    $dataReady(): void {
      this.mapKey = findMapKey(this.moduleCtrl);
    },

    canDisplayMap(): boolean {
      return hasPoint(this.data.departure);
    },
    /** Whether the map is shown. While offline, only the addresses are shown. */
    hasMap(): boolean {
      return this.canDisplayMap() && kormex.appCtrl.isOnline();
    },
    findMapId(): string {
      return `mapDiv_${this.data.mapName}`;
    },

    /** Loads the map's class, which is in a separate bundle, then creates the map. */
    $viewReady(): void {
      if (!this.hasMap()) return;
      vanto.core.ClassMgr.unloadFailedClasses();
      const classes = ['modules.kormex.map.InteractiveMap'] as const;
      Vanto.load({ classes, oncomplete: { fn: this._createMap, scope: this } });
    },
    _createMap(): void {
      const element = this.isGone ? null : document.getElementById(this.findMapId());
      if (!element) return;
      const { departure, arrival } = this.data;
      const isPair = hasPoint(arrival);
      const [first, last] = [departure, isPair ? arrival : departure].map(findPoint);
      const center: MapPoint = [findMean(first[0], last[0]), findMean(first[1], last[1])];
      const name = [departure.address, arrival?.address].filter(Boolean).join(' - ');
      const map = new modules.kormex.map.InteractiveMap(element, { center, zoom: mapZoom, key: this.mapKey, name });
      Object.assign(this, { map, pins: {} });
      this.createDeparturePin(hasInfobox(departure));
      if (isPair) this.createArrivalPin(hasInfobox(arrival));
      this.createPinEvents(hasInfobox(departure), hasInfobox(arrival));
      for (const { mark, infobox } of Object.values(this.pins)) map.add(mark, ...(infobox ? [infobox.mark] : []));
      if (isPair) map.showPlaces([first, last]);
    },

    createDeparturePin(withInfobox: boolean): void {
      this.pins.departure = this._createPin(this.data.departure, 'departure', withInfobox);
    },
    createArrivalPin(withInfobox: boolean): void {
      this.pins.arrival = this._createPin(this.data.arrival ?? {}, 'arrival', withInfobox);
    },
    _createPin(place: MapPlace, end: End, withInfobox: boolean): Pin {
      const { map, data } = this;
      const isCar = data.type === 'car';
      const picture = new Image();
      picture.src = findImage(`icons/${isCar ? pictures[end] : 'ico_location'}.png`);
      picture.alt = place.pinName ?? '';
      const pin = createElement('MapPushpinBase', picture);
      if (data.arrival) {
        const number = createElement('departurePinText', isCar ? '' : `${end === 'departure' ? 1 : 2}`);
        pin.append(createElement('departurePinTextContainer', number));
      }
      const mark = map.createMark(findPoint(place), pin, pinPoint);
      if (!withInfobox) return { mark };
      const text = createElement(`${end}PinInfoboxText`, place.pinName ?? '');
      const box = createElement(`${end}PinInfoboxContainer`, text, createElement(`${end}PinInfoboxTriangleDown`));
      box.hidden = true;
      return { mark, infobox: { mark: map.createMark(findPoint(place), box, infoboxPoint), box } };
    },

    createPinEvents(departureInfobox: boolean, arrivalInfobox: boolean): void {
      const { map, pins } = this;
      if (departureInfobox && pins.departure) map.onTap(pins.departure.mark, () => this.showDeparturePinInfobox());
      if (arrivalInfobox && pins.arrival) map.onTap(pins.arrival.mark, () => this.showArrivalPinInfobox());
      map.onViewChange(() => {
        this.hideDeparturePinInfobox();
        this.hideArrivalPinInfobox();
      });
    },
    showDeparturePinInfobox(): void {
      this._setInfobox('departure', true);
    },
    hideDeparturePinInfobox(): void {
      this._setInfobox('departure', false);
    },
    showArrivalPinInfobox(): void {
      this._setInfobox('arrival', true);
    },
    hideArrivalPinInfobox(): void {
      this._setInfobox('arrival', false);
    },
    _setInfobox(end: End, isShown: boolean): void {
      const { infobox } = this.pins[end] ?? {};
      if (infobox) infobox.box.hidden = !isShown;
    },
  },
});
