import { type Markup, markup } from '#kormex/js/shared/markup';

type Content = Markup | string | number | null | undefined | readonly Content[];

/** Inline styles, because many mail clients ignore style sheets. */
const styles = {
  plain: '',
  heading: 'padding: 8px 3px; background: #404040; color: #ffffff',
  connection: 'padding: 6px; background: #e5e5e5; color: #404040; text-align: center',
  muted: 'color: #767676',
  box: 'padding: 8px 3px; background: #eef1f6',
  title: 'font-size: 130%; font-weight: bold; text-decoration: underline',
};

/** Creates a row of the mail. The `bdi` element lets the text run in the direction of its own language. */
export const row = (content: Content, style: keyof typeof styles = 'plain'): Markup =>
  markup`<tr><td colspan="3" style="${styles[style]}"><bdi>${content}</bdi></td></tr>`;

/** Creates a row with contents on the left, in the middle and on the right. */
export const createThreeColumnRow = (left: Content, middle: Content, right: Content): Markup =>
  markup`<tr><td align="left">${left}</td><td align="center">${middle}</td><td align="right">${right}</td></tr>`;

/** Creates the heading of a flight, a train or a hotel. */
export const createHeadingRow = (kind: string, content: string): Markup =>
  row(markup`<b>${kind}:</b> ${content}`, 'heading');

export const highlight = (content: Content): Markup => markup`<span style="color: #990000">${content}</span>`;

/**
 * Creates the complete HTML document of the mail. When the mail is sent to the booking site, the first "&" in it is
 * replaced with "and". The HTML comment provides this first "&", so that the entities in the content stay intact.
 */
export const createMailDocument = (title: string, rows: Markup[]): string =>
  markup`<!doctype html><!-- & --><html><head><meta http-equiv="Content-Type" content="text/html; charset=UTF-8"><meta name="viewport" content="width=device-width, initial-scale=1, user-scalable=no"><title>${title}</title></head><body style="font-family: sans-serif; color: #5a5a5a"><table width="100%" cellpadding="3" cellspacing="0">${rows}</table></body></html>`
    .text;
