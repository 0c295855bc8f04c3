/*
 * Checks the contact and privacy pages, which are opened from the menu, against the data that the
 * booking site holds for them. The login helper changes the site's parameters and the traveller's
 * language first, then logs in, and finally replaces the function that opens the phone's browser
 * with one that records addresses in the global named opened. The tests compare the visible text
 * of the pages and the recorded addresses. The last test also goes through the languages of the
 * operator's own statement.
 */
import { expect, test } from 'vitest';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import { findTraveller } from '#site/data/travellers';
import { createTestApplication } from './application';

const application = createTestApplication();

/** Logs in, and from then on collects the addresses that the application opens in the phone's browser. */
async function logIn(parameters: Partial<SiteParameters>, language = 'GB'): Promise<void> {
  const { page, site } = application;
  const traveller = findTraveller('SLINDGREN', site.travellers);
  // Only the given top-level parameters are replaced, and the others keep their values. A nested
  // object such as contact is replaced as a whole.
  Object.assign(site.parameters.NORDTRIP, parameters);
  traveller.language = language;
  await application.logInAs(traveller.loginName);
  await page.evaluate('opened = []; plugins.systemBrowser.open = (address) => opened.push(address)');
}

/**
 * The label is matched as part of the entry's text, regardless of case. It is placed between
 * double quotes, so it must not contain one itself.
 */
const openFromMenu = (label: string): Promise<void> =>
  application.openMenuEntry(`.leftMenuActionLine:has-text("${label}")`);

test('the contact page shows how to reach the travel agency, and opens a mail to its address', async () => {
  const { page } = application;
  // The person's name is markup, which would vanish from the visible text if the page inserted it
  // as HTML. The mobile number is null, and the expected lines below have no entry for it.
  const contact = {
    person: '<img src=x>',
    business_phone: '+33 (0)1 23.45-67',
    mobile_phone: null,
    email: 'desk@agency.example',
    address1: '4 Quay',
    city: 'Lyon',
    zipcode: '69002',
    country: 'France',
  };
  await logIn({ contact });
  await openFromMenu('Contact');
  await application.waitForPage('kormex/contact');
  expect((await page.innerText('#loginWrapper')).split(/\n+/)).toEqual([
    'Contact person',
    '<img src=x>',
    'Phone',
    '+33 (0)1 23.45-67',
    'Support',
    'Support E-mail address',
    'desk@agency.example',
    'Address',
    '4 Quay',
    'Lyon 69002',
    'France',
  ]);
  // The link drops spaces, dots and hyphens but keeps the plus sign and the parentheses, so '+33
  // (0)1 23.45-67' becomes '+33(0)1234567'.
  expect(await page.getAttribute('a[href^=tel]', 'href')).toBe('tel:+33(0)1234567');
  await page.tap('text=desk@agency.example');
  expect(await page.evaluate('opened')).toEqual(['mailto:desk@agency.example']);
});

const LANG_PRIVACY_STAT = 'Your data';
/**
 * The quote and the parenthesis would end a script call into which the address was pasted. The
 * tests expect the address to reach the browser unchanged.
 */
const PRIVACY_STATEMENT_URL = "https://site.example/privacy?a=');alert(1)//";

test("the privacy page links to the booking site's own statement, and closing it returns to the previous page", async () => {
  const { page } = application;
  await logIn({ privacyStatementInfo: { LANG_PRIVACY_STAT, PRIVACY_STATEMENT_TITLE: 'Title', PRIVACY_STATEMENT_URL } });
  await openFromMenu(LANG_PRIVACY_STAT);
  await application.waitForPage('kormex/privacy');
  expect(await page.innerText('#page-title')).toBe(LANG_PRIVACY_STAT);
  expect(await page.innerText('#loginWrapper')).toMatch(/^Title\s+For more information, please click here\s*$/);
  await page.tap('#privacyUrl');
  expect(await page.evaluate('opened')).toEqual([PRIVACY_STATEMENT_URL]);
  await page.tap('.privacyCloseButton');
  await application.waitForPage('kormex/pnrsList');
});

test('a privacy statement address that would run a script is not shown as a link', async () => {
  const statement = { PRIVACY_STATEMENT_TITLE: 'Title', PRIVACY_STATEMENT_URL: 'javascript:alert(1)' };
  await logIn({ privacyStatementInfo: { LANG_PRIVACY_STAT, ...statement } });
  await openFromMenu(LANG_PRIVACY_STAT);
  await application.waitForPage('kormex/privacy');
  // Only the title may remain: the sentence that offers the link has to disappear along with it.
  expect((await application.page.innerText('#loginWrapper')).trim()).toBe('Title');
});

test('a privacy statement that consists only of an address opens in the browser at once', async () => {
  const { page } = application;
  await logIn({ privacyStatementInfo: { LANG_PRIVACY_STAT, PRIVACY_STATEMENT_URL } });
  await openFromMenu(LANG_PRIVACY_STAT);
  // No page change follows the tap on the menu entry, so the test waits for the recorded address
  // instead. The trip list must still be the current page afterwards.
  await page.waitForFunction('opened.length > 0');
  expect(await page.evaluate('opened')).toEqual([PRIVACY_STATEMENT_URL]);
  expect(await page.evaluate('kormex.appCtrl.getCtrl().getCurrentLayout()')).toBe('kormex/pnrsList');
});

/**
 * The heading of the statement's fifth section for each language code. The last test loops over
 * these keys, so a language without an entry here is not checked.
 */
const headings = {
  ...{ AR: 'الاتصال بنا', BR: 'Contato', CN: '联系方式', CS: 'Kontakt', DE: 'Kontakt', DK: 'Kontakt', ES: 'Contacto' },
  ...{ FI: 'Yhteystiedot', FR: 'Contact', GB: 'Contact', IT: 'Contatti', JA: 'お問い合わせ先', NL: 'Contact' },
  ...{ NO: 'Kontakt', PL: 'Kontakt', RU: 'Контактная информация', SE: 'Kontakt', TW: '聯絡方式', US: 'Contact' },
  // JP is another code for Japanese. There is no Hungarian statement, so HU gets the English one.
  ...{ JP: 'お問い合わせ先', HU: 'Contact' },
};

test("without a statement of the booking site, travellers read the operator's complete statement in their language", async () => {
  const { page } = application;
  await logIn({ privacyStatementInfo: { LANG_PRIVACY_STAT } }, 'FR');
  await openFromMenu(LANG_PRIVACY_STAT);
  await application.waitForPage('kormex/privacy');
  expect(await page.innerText('.privacyStatement')).toBe('Velmora Travel\u00a0: déclaration de confidentialité');
  for (const [language, heading] of Object.entries(headings)) {
    // Changing the language of the logged-in user avoids a new login for each language.
    await page.evaluate(`kormex.appCtrl.getCtrl().getUser().preferredLanguage = '${language}'`);
    // The privacy page is still open from the previous round, so the detour through the contact
    // page makes it open anew in the next language.
    for (const id of ['kormex/contact', 'kormex/privacy']) {
      await page.evaluate(`kormex.appCtrl.load('${id}')`);
      await application.waitForPage(id);
    }
    const statement = page.locator('.privacyStatementAlign');
    // The index counts from zero, so 4 is the fifth heading, which carries the number 5.
    expect(await statement.locator('h4').nth(4).innerText()).toBe(`5. ${heading}`);
    const elements = ['h4', 'h5', 'p[align=justify]', 'ol > li', 'ul > li', 'b'];
    const counts = await Promise.all(elements.map((name) => statement.locator(name).count()));
    // The element counts show that no part of a translation is missing. Both sides contain the
    // language so that a failed comparison names it.
    expect([language, ...counts]).toEqual([language, 6, 5, 26, 5, 10, language === 'PL' ? 1 : 2]);
  }
});
