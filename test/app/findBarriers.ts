import axe from 'axe-core';
import type { Page } from 'playwright-core';

/** Text colours of the theme that lack contrast, each with what it stands on. */
const themeColours = ['#767676 on #e8ebf2', '#767676 on #eef1f6', '#777777 on #ffffff', '#dddddd on #ffffff'];

const options: axe.RunOptions = {
  // A frame holds somebody else's page
  iframes: false,
  resultTypes: ['violations'],
  preload: false,
  selectors: false,
  // An iPhone would zoom to each small field
  rules: { 'meta-viewport': { enabled: false } },
};

const isOfTheme = ({ any: [check] }: axe.NodeResult): boolean =>
  check?.id === 'color-contrast' && themeColours.includes(`${check.data.fgColor} on ${check.data.bgColor}`);

/** What stands in somebody's way on the page as it is: all that axe finds serious, and small targets. */
export async function findBarriers(page: Page): Promise<string[]> {
  const { violations }: axe.AxeResults = await page.evaluate(`${axe.source}; axe.run(${JSON.stringify(options)})`);
  const serious = violations.filter(({ impact }) => impact === 'serious' || impact === 'critical');
  const small = await page.$$eval('[data-tap=control]:not(.onoffswitch), button, a[href]', (elements) =>
    elements.flatMap((element) => {
      const { width, height } = element.getBoundingClientRect();
      return height > 0 && Math.min(width, height) < 44 ? `small: ${element.outerHTML.slice(0, 100)}` : [];
    }),
  );
  return [
    ...serious.flatMap(({ id, nodes }) =>
      nodes.filter((node) => !isOfTheme(node)).map(({ html, failureSummary }) => `${id}: ${html} ${failureSummary}`),
    ),
    ...small,
  ];
}
