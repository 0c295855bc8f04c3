import { type Markup, markup } from '#kormex/js/shared/markup';

type Content = Markup | string | number | null | undefined | readonly Content[];

/** Mail programs read no style sheets. */
const styles = {
  plain: '',
  banner: 'padding: 8px 3px; background: #404040; color: #ffffff',
  connection: 'padding: 6px; background: #e5e5e5; color: #404040; text-align: center',
  muted: 'color: #767676',
  box: 'padding: 8px 3px; background: #eef1f6',
  title: 'font-size: 130%; font-weight: bold; text-decoration: underline',
};

/** A line of the mail, which is read in the direction of its own language. */
export const row = (content: Content, style: keyof typeof styles = 'plain'): Markup =>
  markup`<tr><td colspan="3" style="${styles[style]}"><bdi>${content}</bdi></td></tr>`;

/** A line with something at its left, in its middle and at its right. */
export const threeParts = (left: Content, middle: Content, right: Content): Markup =>
  markup`<tr><td align="left">${left}</td><td align="center">${middle}</td><td align="right">${right}</td></tr>`;

/** The head of a flight, a train or a hotel. */
export const banner = (kind: string, content: string): Markup => row(markup`<b>${kind}:</b> ${content}`, 'banner');

export const highlight = (content: Content): Markup => markup`<span style="color: #990000">${content}</span>`;

/**
 * A whole document. The booking site's transport turns the first "&" of a text into "and": the one in the comment is
 * there for that, so that the entities stay whole.
 */
export const writeDocument = (title: string, rows: Markup[]): string =>
  markup`<!doctype html><!-- & --><html><head><meta http-equiv="Content-Type" content="text/html; charset=UTF-8"><meta name="viewport" content="width=device-width, initial-scale=1, user-scalable=no"><title>${title}</title></head><body style="font-family: sans-serif; color: #5a5a5a"><table width="100%" cellpadding="3" cellspacing="0">${rows}</table></body></html>`
    .text;
