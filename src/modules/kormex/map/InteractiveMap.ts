import type { Map as LeafletMap, Marker } from 'leaflet';

let leaflet: typeof import('leaflet');
let sheet: CSSStyleSheet;

/** In degrees. */
export type MapPoint = [latitude: number, longitude: number];

interface MapOptions {
  center: MapPoint;
  zoom: number;
  /** Key of the map service, for pictures whose address has a place for one. */
  key: string;
  /** Says what the map shows. */
  name: string;
}

/** A map that can be moved and zoomed. Without a network its marks stand on plain ground. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.map.InteractiveMap',
  $fields: {} as { _map: LeafletMap; _resizing: ResizeObserver },
  $onload(): void {
    // Not imported: these need a page, and the build reads this file without one
    leaflet = require('leaflet');
    sheet = new CSSStyleSheet();
    sheet.replaceSync(require('leaflet/dist/leaflet.css'));
  },
  $constructor: function (element: HTMLElement, { center, zoom, key, name }: MapOptions): void {
    if (!document.adoptedStyleSheets.includes(sheet)) document.adoptedStyleSheets.push(sheet);
    element.setAttribute('role', 'region');
    element.setAttribute('aria-label', name);
    this._map = new leaflet.Map(element, { center, zoom, zoomControl: false, attributionControl: false });
    const attribution = document.createElement('span');
    attribution.textContent = mapAttribution;
    leaflet.control.attribution({ prefix: false }).addAttribution(attribution.innerHTML).addTo(this._map);
    leaflet.control.scale({ imperial: false }).addTo(this._map);
    leaflet.tileLayer(mapTiles, { ...{ key }, maxZoom: 19 }).addTo(this._map);
    // The page may be drawn before it has its size
    this._resizing = new ResizeObserver(() => this._map.invalidateSize({ animate: false }));
    this._resizing.observe(element);
  },
  $destructor: function (): void {
    this._resizing.disconnect();
    this._map.remove();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** A pin or a label for a place, which lies so many pixels from the content's upper left corner. */
    createMark(place: MapPoint, content: HTMLElement, anchor: [left: number, top: number]): Marker {
      const icon = leaflet.divIcon({ html: content, className: '', iconSize: undefined, iconAnchor: anchor });
      return leaflet.marker(place, { icon, interactive: false, keyboard: false });
    },
    /** Has to be said before the mark is added. */
    onTap(mark: Marker, handler: () => void): void {
      Object.assign(mark.options, { interactive: true, keyboard: true });
      mark.on('click', handler);
    },
    add(...marks: Marker[]): void {
      for (const mark of marks) mark.addTo(this._map);
    },

    /** Moves and zooms to the smallest area that holds the places. */
    showPlaces(places: MapPoint[]): void {
      const room = { paddingTopLeft: [30, 50], paddingBottomRight: [30, 15] } as const;
      this._map.fitBounds(places, { ...(room as object), animate: false, maxZoom: 14 });
    },

    /** Called whenever the map is moved or zoomed. */
    onViewChange(handler: () => void): void {
      this._map.on('move', handler);
    },
  },
});
