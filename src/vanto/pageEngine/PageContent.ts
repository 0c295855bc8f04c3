/** A text of a page's contents. */
export interface PageContent {
  value: string;
  /** Names the processor that makes the final text. */
  contentType?: string;
}
