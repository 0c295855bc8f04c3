import type { InstanceOf } from '../../../../types/definitions';

interface DateUtility extends InstanceOf<'vanto.utils.Date'> {}

/** Types a group of members of `vanto.utils.Date` that has a file of its own. */
export function members<M>(group: M & ThisType<DateUtility>): M {
  return group;
}
