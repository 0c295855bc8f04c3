import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { ServerMessage } from '#kormex/records/ServerMessage';

/** That there is no network and, of something that the traveller has asked for, that it was not sent. */
export function createOfflineMessages({ application }: ResourceSections, isAskedFor = true): ServerMessage[] {
  const { NotConnectedAction, NotSent } = application.label;
  const texts = isAskedFor ? [NotConnectedAction, NotSent] : [NotConnectedAction];
  return texts.map((localizedMessage) => ({ localizedMessage, code: 'xxx' }));
}
