import type { ServerAction } from './ServerAction';

export interface ActivityCode {
  /** The code itself. */
  label: string;
  description?: string | null;
}

export interface ProjectCode extends ActivityCode {
  value?: string | null;
}

/** The server actions that look up a company's codes: projects, their activities, and the values of custom fields. */
export interface LookUpActions {
  /** `input` is the text that the traveller has typed. */
  getProjectCodes: ServerAction<{ input: string }, { engagementCodes?: ProjectCode[] | null }>;
  /** `input` is the `label` of a project code. */
  getActivityCodes: ServerAction<{ input: string }, { activityCodes?: ActivityCode[] | null }>;
  /** `input` contains the id of a custom field. The response contains all values of that field. */
  getCustomFields: ServerAction<
    { input: `CUSTOM_FIELD_${string}` },
    { customFields?: { code?: string | null }[] | null }
  >;
}
