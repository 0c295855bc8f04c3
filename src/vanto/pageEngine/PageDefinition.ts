import type { PageContent } from './PageContent';
import type { PageModule } from './PageModule';
import type { PlaceholderEntry } from './PlaceholderEntry';

export interface PageDefinition {
  pageId: string;
  url?: string;
  title?: string;
  /** The animation that plays when the page is shown. */
  animation?: PageAnimation;
  contents?: {
    /** Menus by name. They are added to the menus that all pages share. */
    menus?: Record<string, object>;
    placeholderContents?: Record<string, PageContent | PageContent[]>;
  };
  pageComposition: {
    /** The class path of the layout template, which has placeholders for the contents of the page. */
    template: string;
    pageData?: object;
    modules?: Record<string, PageModule>;
    /** The contents of each placeholder in the layout template, by the name of the placeholder. Strings are HTML. */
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
