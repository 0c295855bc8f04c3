import { expectErrors } from '../errors';

/** The test leads to a page whose template, named as in "outlook.Login", is still to be written. */
export function expectMissingPage(template: string): void {
  expectErrors(new RegExp(`pages.${template}\\b`), 'Unable to download Page Engine dependencies');
}
