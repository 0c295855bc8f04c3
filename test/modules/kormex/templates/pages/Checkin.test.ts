/*
 * Checks the check-in page, which shows an airline's site in a frame and offers the booking code,
 * the surname and the flight number for entry into its form. The tests stand in for the airline
 * with a page from the test server on their own origin, because only then can they and the page
 * reach into the frame. Two further tests use addresses that can't be shown in the frame and
 * expect the notice instead.
 */
import { expect, test, vi } from 'vitest';
import { createTestScreen } from '#test/modules/kormex/screen';
import { showElement } from './showElement';

const screen = createTestScreen();

const openCheckin = (address: string): Promise<HTMLElement> =>
  showElement(screen, ['kormex/checkin', 'J4TN8W', 'airItineraries'], () => {
    // Sets the address, the airline code and the flight number. The last two appear together as
    // the third value, "KL 2010".
    screen.controller.setCheckinUrl([address, 'KL', '2010']);
  });

const findFrame = (): HTMLIFrameElement => document.querySelector('#checkinFrame') as HTMLIFrameElement;

/**
 * Builds an address whose response is the given body. URLSearchParams escapes the markup, so even
 * a body that contains another such address in an iframe survives intact. The braces are missing
 * from the path that the frame finally loads, "/server/checkin".
 */
const createPageAddress = (body: string): string =>
  `${location.origin}/server/{checkin}?${new URLSearchParams({ type: 'text/html', body })}`;

/** Clicks an input field of the airline's form, or of a frame in it. Returns the value of the field after the click. */
function tapField(position: number, within = findFrame()): string {
  // The cast holds only for a loaded page of the same origin. For another origin contentDocument
  // is null and the next line would throw.
  const page = within.contentDocument as Document;
  const field = page.querySelectorAll('input')[position];
  field.click();
  return field.value;
}

const fields = '.checkinHeader';
/**
 * Positions count from 1 here, as nth-child does, while tapField counts from 0.
 */
const tapValue = (position: number): void => screen.tap(`.checkinCols2 > :nth-child(${position}) input`);
const listValues = (): string[] => [...document.querySelectorAll<HTMLInputElement>(fields)].map(({ value }) => value);
const readSelectedStates = (): boolean[] =>
  [...document.querySelectorAll(fields)].map((field) => field.classList.contains('selected'));

test("a tapped value is entered into each field of the airline's form that is tapped afterwards", async () => {
  const inner = createPageAddress('<input>');
  await openCheckin(
    createPageAddress(`<input value="old"><input type="submit" value="Send"><iframe src="${inner}"></iframe>`),
  );
  expect(listValues()).toEqual(['J4TN8W', 'Brandt', 'KL 2010']);
  // Waits for the inner iframe too, because the blank document that a frame starts with can also
  // report "complete".
  await vi.waitUntil(
    () =>
      findFrame().contentDocument?.readyState === 'complete' && findFrame().contentDocument?.querySelector('iframe'),
  );
  expect(findFrame().contentWindow?.location.pathname).toBe('/server/checkin');
  await vi.waitUntil(() => !document.querySelector('#checkinLoading')?.checkVisibility());

  // With no value selected, a click leaves the field as it was.
  expect(tapField(0)).toBe('old');
  tapValue(1);
  expect([readSelectedStates(), tapField(0)]).toEqual([[true, false, false], 'J4TN8W']);
  // Selecting another value deselects the first one, and the next click overwrites what was
  // entered before.
  tapValue(3);
  expect([readSelectedStates(), tapField(0)]).toEqual([[false, false, true], 'KL 2010']);
  // A field in a nested frame must receive the value as well, without another tap on it.
  expect(tapField(0, findFrame().contentDocument?.querySelector('iframe') as HTMLIFrameElement)).toBe('KL 2010');
  // The submit button is an input too, but its label must not be replaced by the selected value.
  expect(tapField(1)).toBe('Send');
  // A second tap on the selected value deselects it, on the page and in the shared kormex state.
  tapValue(3);
  expect([readSelectedStates(), kormex.selectedElementForIframe]).toEqual([[false, false, false], '']);
  expect(document.querySelector('#checkinNotice')?.checkVisibility()).toBe(false);
});

test("recommends the web link if the page in the frame can't be accessed", async () => {
  // The browser refuses this port and shows an error page of its own, as it does for a site that forbids frames.
  await openCheckin('http://localhost:1/');
  await vi.waitUntil(() => document.querySelector('#checkinNotice')?.checkVisibility());
  // The null shows that the frame really holds a page of another origin, so the notice appeared
  // for the intended reason.
  expect(findFrame().contentDocument).toBeNull();
});

test('an address that is not a web address is neither loaded in the frame nor opened', async () => {
  // The stub keeps a real window from opening and records any call.
  const open = vi.spyOn(globalThis, 'open').mockReturnValue(null);
  await openCheckin('javascript:alert(1)');
  await vi.waitUntil(() => document.querySelector('#checkinNotice')?.checkVisibility());
  expect(findFrame().src).toBe('about:blank');
  // The link must check the address on its own, since the blank frame alone wouldn't stop it from
  // being opened.
  screen.tap('.webLink');
  expect(open).not.toHaveBeenCalled();
  open.mockRestore();
});
