/** The labels of the project, and of the activity within it, that the trip is charged to. */
export interface ChosenCodes {
  projectCode: string;
  activityCode?: string;
}
