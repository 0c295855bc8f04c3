/*
 * Renders the start page with the sample travellers and serves it at "/". The markup is built
 * once, when the handler is created, so later changes to the list of travellers don't show. The
 * script of the page loads the application into the empty frame and makes the buttons copy their
 * text.
 */
import { engagementCode } from '#site/data/projects';
import { password } from '#site/data/travellers';
import type { Introduction } from '#site/introductions';
import activation from '../../src/resources/en/sections/activation.json';
import settings from '../../src/resources/en/sections/settings.json';
import type { Handler } from '../server';
import { servePage } from './document';

/**
 * Turns `<` into `&#60;`, for example. Single quotes stay as they are, so use the result only as
 * text or in attributes with double quotes.
 */
const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/**
 * The script copies the whole text content of the button, so nothing but the value may stand
 * between the tags, not even a space.
 */
const renderCopyButton = (text: string): string =>
  `<button type="button" class="copy" title="Copy">${escapeHtml(text)}</button>`;

function renderTraveller({ name, role, summary, activationCode, loginName }: Introduction): string {
  // Replaces each word and the space after it with the first character of the word: "Ada Mary
  // Bell" becomes "AMB".
  const initials = name.replace(/(\S)\S*\s*/g, '$1');
  // This is markup whose login name is already escaped, so it is inserted below without
  // `escapeHtml`. It is empty for travellers without a login name.
  const login = loginName ? `; logs in as ${renderCopyButton(loginName)} with the password` : '';
  return `<li>
    <span class="initials" aria-hidden="true">${escapeHtml(initials)}</span>
    <div><h3>${escapeHtml(name)} <small>${escapeHtml(role)}</small></h3><p>${escapeHtml(summary)}${login}</p></div>
    ${renderCopyButton(activationCode)}
  </li>`;
}

function renderBody(travellers: Introduction[]): string {
  // The labels come from the resources of the application, so that the instructions name the field
  // as the application does. They are inserted unescaped and therefore have to be valid markup.
  const { AssignmentTag } = activation.label;
  return `<main>
  <div class="phone"><iframe title="The application"></iframe></div>
  <article>
    <h1>KoRM Mobile</h1>
    <p class="lead">To begin, copy a traveller’s code into the field “${AssignmentTag}”.</p>
    <section>
      <header><h2>Sample travellers</h2><span>${AssignmentTag}</span></header>
      <ul>${travellers.map(renderTraveller).join('')}</ul>
      <footer>
        <span>Everybody’s password</span>${renderCopyButton(password)}
        <span>Engagement code</span>${renderCopyButton(engagementCode)}
      </footer>
    </section>
    <dl>
      <div><dt>Mouse as finger</dt><dd>Drag to scroll or to pull. The Esc key goes back.</dd></div>
      <div><dt>Log in as somebody else</dt><dd>In the menu: ${settings.label.Settings}, then “${settings.label.Reset}”.</dd></div>
      <div><dt>Without the frame</dt><dd><a href="index.html">The application alone</a>, or <a href="mail-client">within a mail client</a>.</dd></div>
    </dl>
  </article>
</main>`;
}

/**
 * Serves a page at "/" that shows the application in a frame of the size of a phone, next to a list of sample
 * travellers.
 */
export const serveDesktop = (travellers: Introduction[]): Handler =>
  servePage('/', { script: 'script.ts', sheets: ['page.css'], body: renderBody(travellers) });
