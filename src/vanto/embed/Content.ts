/** The content of a placeholder: markup, a template, or a box that is shown until the content has been loaded. */
export type Content = string | TemplateContent | LoadingContent;

export interface TemplateContent {
  classpath: string;
  args: unknown[];
  /** The public wrapper of the template's module controller. */
  moduleCtrl?: object;
}

/** A box shown while content is loading. Its size, colour and markup are null if the page doesn't specify them. */
export interface LoadingContent {
  loading: true;
  width: number | string | null;
  height: number | string | null;
  color: string | null;
  innerHTML: string | null;
}
