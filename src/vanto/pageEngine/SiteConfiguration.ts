import type { CommonModule } from './CommonModule';

/** The site configuration with its defaults. */
export interface SiteConfiguration {
  /** Id of the element that receives the pages. */
  containerId: string;
  commonModules: Record<string, CommonModule>;
  /** Data that all pages share. */
  appData: SharedData;
  /** Class paths by the content type that each one processes. */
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

/** How the navigation manager keeps the addresses of the pages. */
export interface NavigationStorage {
  /** Whether they are still known when the application starts again. */
  active: boolean;
  /** Ends the key that they are stored under. */
  suffix?: string;
  /** In seconds. */
  expiresAfter?: number;
}
