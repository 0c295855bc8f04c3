import * as v from 'valibot';
import { languageCodes } from './language';

/** Schemas for fields that several requests have in common. */
export const filledText = v.pipe(v.string(), v.nonEmpty());
export const deviceIdCode = v.pipe(v.string(), v.length(64));
export const language = v.picklist(languageCodes);
/** A date and time such as "2027/03/05 08:30:00". */
export const dateTime = v.pipe(v.string(), v.regex(/^\d{4}\/\d\d\/\d\d \d\d:\d\d:\d\d$/));
export const recordLocator = v.pipe(v.string(), v.regex(/^[A-Z\d]{6}$/));
