import type { PageContent } from './PageContent';
import type { PageModule } from './PageModule';
import type { PlaceholderEntry } from './PlaceholderEntry';

export interface PageDefinition {
  pageId: string;
  url?: string;
  title?: string;
  /** Plays when the page is shown. */
  animation?: PageAnimation;
  contents?: {
    /** Menus by name; they join those that all pages share. */
    menus?: Record<string, object>;
    placeholderContents?: Record<string, PageContent | PageContent[]>;
  };
  pageComposition: {
    /** Class path of the layout template. */
    template: string;
    pageData?: object;
    modules?: Record<string, PageModule>;
    /** What each placeholder shows; texts are markup. */
    placeholders: Record<string, PlaceholderValue>;
    css?: string[];
  };
}

export interface PageAnimation {
  animateIn: string;
  animateOut?: string;
  type?: number;
}

export type PlaceholderValue = string | PlaceholderEntry | (string | PlaceholderEntry)[];
