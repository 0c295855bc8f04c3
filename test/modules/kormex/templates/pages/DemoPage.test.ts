/*
 * Opens the showcases of the demo page one after another and checks their samples and the template
 * code shown for the first one.
 */
import { expect, test, vi } from 'vitest';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();

test('each showcase has three samples, and a sample shows the template code that embeds it', async () => {
  await screen.logInAs('AWHITFIELD');
  const page = await screen.showPage('kormex/demoPage');
  const count = page.querySelectorAll('dt').length;
  for (let index = 0; index < count; index++) {
    // An opened heading no longer matches this selector, so each pass opens the next closed one
    // and the total grows by three.
    screen.tap('dt[aria-expanded=false]');
    const readSamples = () => screen.read('.showcase tr:nth-child(2) > td').filter(Boolean);
    await vi.waitUntil(() => readSamples().length === 3 * (index + 1));
  }
  const members = 'align: "left",dateToDisplay: new Date("2027-06-15 09:35:00"),time: true,sizeToDisplay: "small"';
  expect(screen.read('.showcase .dark')[0]).toBe(
    `{@html:Template{classpath : "modules.core.ui.common.CardDate",data: { ${members} }}/}`,
  );
});
