import { vi } from 'vitest';
import type { useScreen } from '#test/modules/kormex/screen';

/** Prices and cards of a trip, without the days, which move with today. */
export const readElements = (screen: ReturnType<typeof useScreen>): string[] =>
  screen.read('.partHeading, .card').map((text) => text.replace(/ [A-Z]{3} [A-Z]{3} \d\d/g, ' *'));

/** Answers for the map service until the mocks are restored; gives the addresses that it is asked for. */
export function answerForMaps(answer: string): (string | null)[] {
  const asked: (string | null)[] = [];
  const { open } = XMLHttpRequest.prototype;
  vi.spyOn(XMLHttpRequest.prototype, 'open').mockImplementation(function (this: XMLHttpRequest, method, address) {
    asked.push(new URL(address).searchParams.get('q'));
    open.call(this, method, `data:,${answer}`, true);
  });
  Object.assign(globalThis, { locationHost: 'maps.example' });
  return asked;
}
