/*
 * Lets DOM methods defined in separate groups call each other through a typed `this`.
 */
import type { InstanceOf } from '#types/definitions';
import { defineMembers } from '#vanto/global/defineMembers';

interface DomUtility extends InstanceOf<'vanto.utils.Dom'> {}

export const defineDomMembers = defineMembers<DomUtility>();
