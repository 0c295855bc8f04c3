import type { CommonModule } from './CommonModule';

/** The configuration of the site, with its defaults filled in. */
export interface SiteConfiguration {
  /** The id of the element in which the pages are shown. */
  containerId: string;
  commonModules: Record<string, CommonModule>;
  /** Data that all pages share. */
  appData: SharedData;
  /**
   * The class paths of the content processors, which process texts before they are shown. The keys are content types.
   */
  contentProcessors: Record<string, string>;
  navigation?: 'history' | 'hash';
  storage: NavigationStorage;
  animations: boolean;
  css?: string[];
}

export interface SharedData {
  menus?: Record<string, object>;
  [name: string]: unknown;
}

/** Defines how the site saves which page belongs to which URL. */
export interface NavigationStorage {
  /** Whether the URLs are saved in the browser, so that they are still known after the application is restarted. */
  active: boolean;
  /** A suffix for the key under which the URLs are saved. */
  suffix?: string;
  /** How long the URLs are kept, in seconds. */
  expiresAfter?: number;
}
