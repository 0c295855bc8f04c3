/** The labels of the project that the trip is charged to, and of the activity within that project. */
export interface ChosenCodes {
  projectCode: string;
  activityCode?: string;
}
