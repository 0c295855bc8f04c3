import type { PageContent } from './PageContent';

/** Makes the final text of the contents of one type. */
export interface ContentProcessor {
  processContent(content: PageContent): PageContent;
}
