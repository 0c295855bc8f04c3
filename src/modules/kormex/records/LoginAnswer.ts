import type { CodeAndName } from './CodeAndName';
import type { SiteParameters } from './SiteParameters';
import type { User } from './User';

/** What the booking site says of a traveller who has logged in. */
export interface LoginAnswer {
  user?: User | null;
  siteParameters?: SiteParameters | null;
  /** "1.0-388". */
  projectVersion: string;
  airCabins?: CodeAndName[] | null;
  railCabins?: CodeAndName[] | null;
  sessionId?: string | null;
  profile?: unknown;
  triplist?: unknown;
}
