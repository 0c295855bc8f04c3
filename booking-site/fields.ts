import * as v from 'valibot';
import { languageCodes } from './language';

/** What several requests hold. */
export const filledText = v.pipe(v.string(), v.nonEmpty());
export const deviceIdCode = v.pipe(v.string(), v.length(64));
export const language = v.picklist(languageCodes);
export const recordLocator = v.pipe(v.string(), v.regex(/^[A-Z\d]{6}$/));
