import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { compileScripts } from '../compile';
import { root } from '../registry';
import { getContentType, type Handler } from '../server';

const folder = join(root, 'build/desktop');

/**
 * Creates a handler that serves a page at `path`. The script and the style sheets are files in this folder, and `body`
 * is markup.
 */
export function servePage(
  path: string,
  { script, sheets, body }: { script: string; sheets: string[]; body: string },
): Handler {
  return async ({ url = '/' }, response) => {
    if (url.split('?')[0] !== path) return false;
    const [text] = await compileScripts([join(folder, script)]);
    const style = sheets.map((sheet) => readFileSync(join(folder, sheet), 'utf8')).join('');
    const page = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>KoRM Mobile</title>
<link rel="icon" href="data:,">
<script>${text}</script>
<link rel="stylesheet" href="modules/kormex/global.css">
<style>${style}</style>
${body}
</html>`;
    response.writeHead(200, { 'Content-Type': getContentType('index.html'), 'Cache-Control': 'no-store' }).end(page);
    return true;
  };
}
