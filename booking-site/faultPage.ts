/**
 * The descriptions of the simulated faults, by name. `subject` names the responses that are affected, and `outcomes`
 * lists the outcomes for the parts of a trip.
 */
export const faultDescriptions: Record<string, (subject: string, outcomes: string) => string> = {
  error: (subject) => `${subject} is an error, and the request is not processed`,
  nothing: (subject) => `${subject} is empty`,
  silent: (subject) => `${subject} is withheld`,
  lost: (subject) => `${subject} is lost because the connection is closed`,
  broken: (subject) => `${subject} is cut off in the middle`,
  slow: (subject) => `${subject} takes ten seconds`,
  lean: (subject) => `${subject} contains only the required data`,
  varied: (subject) => `${subject} contains the same data in other formats`,
  markup: (subject) => `${subject} contains markup instead of names`,
  partly: (_subject, outcomes) => `The parts of a trip are booked separately, with these outcomes: ${outcomes}`,
  elsewhere: () => 'Everybody is now logged in on another device',
  expired: () => 'All sessions have ended',
};

const style = `body { max-width: 34em; margin: 15vh auto; padding: 0 1.5em; color: #262322; background: #f6f3ef;
  font: 17px/1.45 Oswald, sans-serif }
h1, a { color: #900 }
h1 { font-size: 1.8em; font-weight: 500; line-height: 1.2 }`;

/** Creates a page for the URL that controls the simulated faults. `text` may contain markup. */
export const renderFaultPage = (title: string, text: string): string =>
  `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title><link rel="icon" href="data:,"><link rel="stylesheet" href="/modules/kormex/global.css">
<style>${style}</style><h1>${title}</h1><p>${text}</p></html>
`;
