import type { Callback } from '#types/definitions';

export interface MapConfiguration {
  /** Identifies the map within the whole application. */
  id: string;
  /** The element that the map fills. */
  domElement: HTMLElement;
  initArgs?: unknown;
}

/** Creates and disposes of the maps of one map service. */
export interface MapProvider {
  /** Loads the resources of the map service, then calls back. */
  load(callback: Callback): void;
  getMap(configuration: MapConfiguration): unknown;
  disposeMap(map: unknown): void;
  $dispose?(): void;
}
