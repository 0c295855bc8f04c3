import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { password } from '#site/data/travellers';
import type { Introduction } from '#site/introductions';
import activation from '../../src/resources/en/sections/activation.json';
import settings from '../../src/resources/en/sections/settings.json';
import { compileScripts } from '../compile';
import { root } from '../registry';
import { type Handler, typeOf } from '../server';

const folder = join(root, 'build/desktop');

const escapeText = (text: string): string => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

const writeCopy = (text: string): string =>
  `<button type="button" class="copy" title="Copy">${escapeText(text)}</button>`;

function writeTraveller({ name, role, sees, activationCode, loginName }: Introduction): string {
  const initials = name.replace(/(\S)\S*\s*/g, '$1');
  const login = loginName ? `<p>Logs in as ${writeCopy(loginName)} with the password</p>` : '';
  return `<li>
    <span class="initials" aria-hidden="true">${escapeText(initials)}</span>
    <div><h3>${escapeText(name)} <small>${escapeText(role)}</small></h3><p>${escapeText(sees)}</p>${login}</div>
    ${writeCopy(activationCode)}
  </li>`;
}

async function writePage(travellers: Introduction[]): Promise<string> {
  const [script] = await compileScripts([join(folder, 'script.ts')]);
  const { AssignmentTag } = activation.label;
  return `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>KoRM Mobile</title>
<link rel="icon" href="data:,">
<script>${script}</script>
<link rel="stylesheet" href="modules/kormex/global.css">
<style>${readFileSync(join(folder, 'page.css'), 'utf8')}</style>
<main>
  <div class="phone"><iframe title="The application"></iframe></div>
  <article>
    <h1>KoRM Mobile</h1>
    <p class="lead">To begin, copy a traveller’s code into the field “${AssignmentTag}”.</p>
    <section>
      <header><h2>Sample travellers</h2><span>${AssignmentTag}</span></header>
      <ul>${travellers.map(writeTraveller).join('')}</ul>
      <footer><span>Everybody’s password, where one is asked for</span>${writeCopy(password)}</footer>
    </section>
    <dl>
      <div><dt>Mouse as finger</dt><dd>Drag to scroll or to pull. The Esc key goes back.</dd></div>
      <div><dt>Be somebody else</dt><dd>In the menu: ${settings.label.Settings}, then “${settings.label.Reset}”.</dd></div>
      <div><dt>Without the frame</dt><dd><a href="index.html">The application alone</a> fills the whole window.</dd></div>
    </dl>
  </article>
</main>
</html>`;
}

/** Answers "/" with the application in a frame of a phone's size, beside the people to try it with. */
export function serveDesktop(travellers: Introduction[]): Handler {
  return async ({ url = '/' }, response) => {
    if (url.split('?')[0] !== '/') return false;
    const page = await writePage(travellers);
    response.writeHead(200, { 'Content-Type': typeOf('index.html'), 'Cache-Control': 'no-store' }).end(page);
    return true;
  };
}
