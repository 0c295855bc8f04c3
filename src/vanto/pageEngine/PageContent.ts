/** A text in the definition of a page. */
export interface PageContent {
  value: string;
  /** Selects the content processor that processes the text before it is shown. */
  contentType?: string;
}
