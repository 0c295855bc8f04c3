import type { PageContent } from './PageContent';

/** Processes the texts of one content type before they are shown on a page. */
export interface ContentProcessor {
  processContent(content: PageContent): PageContent;
}
