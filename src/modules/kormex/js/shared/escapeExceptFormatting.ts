const formatting = /<(b|em|i|p|strong|u)>(.*?)<\/\1>|<br ?\/?>/gis;

/**
 * Converts a text to HTML and preserves simple formatting tags. Everything else is escaped and appears as text,
 * including a tag such as "<b>" without its end tag.
 */
export function escapeExceptFormatting(text: string): string {
  let html = '';
  let end = 0;
  for (const { 0: match, 1: tag, 2: inner, index } of text.matchAll(formatting)) {
    html += vanto.utils.String.escapeForHTML(text.slice(end, index));
    html += tag ? `<${tag}>${escapeExceptFormatting(inner)}</${tag}>` : '<br>';
    end = index + match.length;
  }
  return html + vanto.utils.String.escapeForHTML(text.slice(end));
}
