import { members } from '../../../vanto/global/members';
import type { Controller } from './Controller';

/** One use of the application, for the booking site's statistics. */
export interface TrackingRecord {
  type: string;
  category: string;
  action: string;
  label: string;
}

export const tracking = members<Controller>()({
  tracePageView(_record: TrackingRecord): void {},
});
