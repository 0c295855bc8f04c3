import type { Page } from 'playwright-core';
import { mailClientPath } from '#build/desktop/mailClient';
import type { Application } from './application';
import { createPageCondition, createSteps } from './steps';

/** Returns the steps of a traveller in the mail client's travel pane, which is a frame of the mail client's page. */
function createPane(application: Application): Application {
  const frame = application.page.frames()[1] as unknown as Page;
  const pane: Application = {
    ...application,
    page: frame,
    async waitForPage(pageId) {
      await frame.waitForFunction(createPageCondition(pageId));
    },
  };
  return Object.assign(pane, createSteps(pane));
}

/** Opens the sample mail client, which needs a wide screen, and returns its travel pane. */
export async function openMailClient(application: Application): Promise<Application> {
  const address = new URL(mailClientPath, application.address);
  address.hostname = '127.0.0.1';
  await application.page.goto(String(address));
  return createPane(application);
}

/** Activates the application in the travel pane, which also logs the traveller in. */
export async function signIn({ page }: Application, activationCode: string): Promise<void> {
  await page.fill('#kormex-login-activationCode', activationCode);
  await page.click('#signInButton');
}
