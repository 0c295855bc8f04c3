import type { Page } from 'playwright-core';

const controls = ['button', 'link', 'tab', 'switch', 'checkbox', 'radio', 'textbox', 'combobox'];
const needNames = [...controls, 'dialog', 'alertdialog', 'image'];

/** What stands in somebody's way on the page as it is: controls and pictures without a name, and small targets. */
export async function findBarriers(page: Page): Promise<string[]> {
  const session = await page.context().newCDPSession(page);
  const { nodes } = await session.send('Accessibility.getFullAXTree');
  const unnamed = nodes.filter(
    ({ ignored, role, name }) => !ignored && needNames.includes(role?.value) && !name?.value,
  );
  const small = await page.$$eval('[data-tap=control]:not(.onoffswitch), button, a[href]', (elements) =>
    elements.flatMap((element) => {
      const { width, height } = element.getBoundingClientRect();
      return height > 0 && Math.min(width, height) < 44 ? `small: ${element.outerHTML.slice(0, 100)}` : [];
    }),
  );
  return [...unnamed.map(({ role }) => `unnamed: ${role?.value}`), ...small];
}
