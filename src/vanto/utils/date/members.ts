/*
 * Types `this` in separately defined date methods as the whole `vanto.utils.Date` instance.
 */
import type { InstanceOf } from '#types/definitions';
import { defineMembers } from '#vanto/global/defineMembers';

interface DateUtility extends InstanceOf<'vanto.utils.Date'> {}

export const defineDateMembers = defineMembers<DateUtility>();
