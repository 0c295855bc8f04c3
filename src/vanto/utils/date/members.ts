import type { InstanceOf } from '#types/definitions';
import { members } from '#vanto/global/members';

interface DateUtility extends InstanceOf<'vanto.utils.Date'> {}

export const dateMembers = members<DateUtility>();
