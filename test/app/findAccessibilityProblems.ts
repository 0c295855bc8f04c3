import axe from 'axe-core';
import type { Page } from 'playwright-core';

/** Text colours of the theme with too little contrast, each with its background. They aren't reported. */
const themeColours = [
  '#767676 on #e8ebf2',
  '#767676 on #eef1f6',
  '#777777 on #e8ebf0',
  '#777777 on #ffffff',
  '#dddddd on #ffffff',
];

const options: axe.RunOptions = {
  // Don't check frames, because they contain pages of other websites.
  iframes: false,
  resultTypes: ['violations'],
  preload: false,
  selectors: false,
  // The page prevents zooming, because an iPhone would otherwise zoom in on every small field.
  rules: { 'meta-viewport': { enabled: false } },
};

const isThemeContrast = ({ any: [check] }: axe.NodeResult): boolean =>
  check?.id === 'color-contrast' && themeColours.includes(`${check.data.fgColor} on ${check.data.bgColor}`);

/**
 * Returns the accessibility problems of the current page: those that axe rates as serious or critical, and tap targets
 * smaller than 44 pixels.
 */
export async function findAccessibilityProblems(page: Page): Promise<string[]> {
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
      nodes
        .filter((node) => !isThemeContrast(node))
        .map(({ html, failureSummary }) => `${id}: ${html} ${failureSummary}`),
    ),
    ...small,
  ];
}
