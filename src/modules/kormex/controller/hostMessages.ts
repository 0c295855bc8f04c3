import { members } from '../../../vanto/global/members';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

/** Tells the program that embeds the application. */
export const hostMessages = members<Controller>()({
  postData: notThereYet<[message: { _actionName: string; [field: string]: unknown }]>('postData'),
});
