const formatting = /<(b|em|i|p|strong|u)>(.*?)<\/\1>|<br ?\/?>/gis;

/** HTML for a text that may hold plain formatting. Everything else in it, and a tag without its end, is shown as text. */
export function keepFormatting(text: string): string {
  let html = '';
  let end = 0;
  for (const { 0: found, 1: tag, 2: inner, index } of text.matchAll(formatting)) {
    html += vanto.utils.String.escapeForHTML(text.slice(end, index));
    html += tag ? `<${tag}>${keepFormatting(inner)}</${tag}>` : '<br>';
    end = index + found.length;
  }
  return html + vanto.utils.String.escapeForHTML(text.slice(end));
}
