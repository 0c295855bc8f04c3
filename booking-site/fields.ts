import * as v from 'valibot';
import { languageCodes } from './language';

/** What several requests hold. */
export const filledText = v.pipe(v.string(), v.nonEmpty());
export const deviceIdCode = v.pipe(v.string(), v.length(64));
export const language = v.picklist(languageCodes);
/** "2027/03/05 08:30:00". */
export const dateTime = v.pipe(v.string(), v.regex(/^\d{4}\/\d\d\/\d\d \d\d:\d\d:\d\d$/));
export const recordLocator = v.pipe(v.string(), v.regex(/^[A-Z\d]{6}$/));
