/**
 * The descriptions of the simulated faults, by name. `answer` names the responses that are affected, and `outcomes`
 * lists the outcomes for the parts of a trip.
 */
export const effects: Record<string, (answer: string, outcomes: string) => string> = {
  error: (answer) => `${answer} is an error, and the site does nothing`,
  nothing: (answer) => `${answer} is empty`,
  silent: (answer) => `${answer} stays away`,
  lost: (answer) => `${answer} is lost with its connection`,
  broken: (answer) => `${answer} breaks off in the middle`,
  slow: (answer) => `${answer} takes ten seconds`,
  lean: (answer) => `${answer} says no more than it must`,
  varied: (answer) => `${answer} says the same in other forms`,
  markup: (answer) => `${answer} has markup in the place of names`,
  partly: (_answer, outcomes) => `The parts of a trip are booked one by one: ${outcomes}`,
  elsewhere: () => 'Everybody is now logged in on another device',
  expired: () => 'All sessions have ended',
};

const style = `body { max-width: 34em; margin: 15vh auto; padding: 0 1.5em; color: #262322; background: #f6f3ef;
  font: 17px/1.45 Oswald, sans-serif }
h1, a { color: #900 }
h1 { font-size: 1.8em; font-weight: 500; line-height: 1.2 }`;

/** Creates a page for the URL that controls the simulated faults. `text` may contain markup. */
export const writeFaultPage = (title: string, text: string): string =>
  `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${title}</title><link rel="icon" href="data:,"><link rel="stylesheet" href="/modules/kormex/global.css">
<style>${style}</style><h1>${title}</h1><p>${text}</p></html>
`;
