import type { InstanceOf } from '#types/definitions';
import { members } from '#vanto/global/members';

interface DomUtility extends InstanceOf<'vanto.utils.Dom'> {}

export const domMembers = members<DomUtility>();
