import type { Callback } from '#types/definitions';

export interface MapConfiguration {
  /** Names the map in the whole program. */
  id: string;
  /** The element that the map fills. */
  domElement: HTMLElement;
  initArgs?: unknown;
}

/** Makes the maps of one map service. */
export interface MapProvider {
  /** Loads what the service needs. */
  load(callback: Callback): void;
  getMap(configuration: MapConfiguration): unknown;
  disposeMap(map: unknown): void;
  $dispose?(): void;
}
