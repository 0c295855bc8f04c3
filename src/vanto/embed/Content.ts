/** What a placeholder shows: markup as it stands, a template, or an empty box until the content is loaded. */
export type Content = string | TemplateContent | LoadingContent;

export interface TemplateContent {
  classpath: string;
  args: unknown[];
  /** Public wrapper of the template's module controller. */
  moduleCtrl?: object;
}

/** Size, colour and markup of the box are null when the page doesn't say. */
export interface LoadingContent {
  loading: true;
  width: number | string | null;
  height: number | string | null;
  color: string | null;
  innerHTML: string | null;
}
