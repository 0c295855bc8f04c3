import type { HostMessage } from '#kormex/controller/host/hostMessages';

type Confirmation = Extract<HostMessage, { _actionName: 'confirmTrip' }>['trip'];

/**
 * The origin of the application. This page itself is opened at 127.0.0.1, so that the browser treats the two as
 * different sites, as it does with a real mail client.
 */
const application = `http://localhost:${location.port}`;
const activationStorageKey = 'mail-client.activation';

const findElement = <E extends Element>(selector: string): E => document.querySelector(selector) as E;

/** The trip that the application opens when it starts next. An empty record if it should not open a trip. */
let trip: object = {};

function openPane(tripToOpen: object = {}): void {
  trip = tripToOpen;
  findElement<HTMLIFrameElement>('iframe').src = `${application}/embedded.html`;
}

/** Hides the device code in the displayed messages, because anybody who has the code can log in with it. */
const hideDeviceCode = (key: string, value: unknown): unknown => (key === 'deviceIdCode' ? '…' : value);

function showMessage(message: HostMessage): void {
  const { _actionName, ...content } = message;
  const details = document.createElement('details');
  const summary = document.createElement('summary');
  summary.textContent = `${new Date().toLocaleTimeString('en-GB')} ${_actionName}`;
  const text = document.createElement('pre');
  text.textContent = JSON.stringify(content, hideDeviceCode, 2);
  details.append(summary, text);
  const line = document.createElement('li');
  line.append(details);
  findElement('#messages').prepend(line);
}

function showTrip({ pnrList, firstName, lastName }: Confirmation): void {
  const lines = pnrList.map(({ recLoc, status }) => {
    const line = document.createElement('li');
    const button = document.createElement('button');
    button.textContent = recLoc || status;
    // Without a record locator, the trip can't be opened yet.
    button.disabled = !recLoc;
    // The application expects the last name in `firstName`, and the first name in `lastName`.
    button.addEventListener('click', () => openPane({ recLoc, firstName: lastName, lastName: firstName }));
    line.append(`${firstName} ${lastName}`, button);
    return line;
  });
  findElement('#trips').replaceChildren(...lines);
}

function handleMessage(message: HostMessage): void {
  showMessage(message);
  switch (message._actionName) {
    case 'ready': {
      const event = Object.fromEntries(new FormData(findElement('form')));
      const activationData = JSON.parse(localStorage.getItem(activationStorageKey) ?? '{}');
      const additionalFlow = { callingApp: 'OUTLOOK', ...event, ...trip, activationData };
      findElement<HTMLIFrameElement>('iframe').contentWindow?.postMessage(
        JSON.stringify({ additionalFlow }),
        application,
      );
      break;
    }
    case 'saveActivationData':
      localStorage.setItem(activationStorageKey, JSON.stringify(message.activationData));
      break;
    case 'clearActivationData':
      localStorage.removeItem(activationStorageKey);
      break;
    case 'confirmTrip':
      showTrip(message.trip);
      break;
  }
}

function setUpPage(): void {
  const day = new Date(Date.now() + 30 * 86_400_000).toISOString().slice(0, 10);
  findElement<HTMLInputElement>('[name=bDateTime]').value = `${day}T10:45`;
  // The event ends late enough for the sample booking site to have return flights at the proposed time, even at weekends.
  findElement<HTMLInputElement>('[name=eDateTime]').value = `${day}T14:10`;
  findElement('form').addEventListener('submit', (event) => {
    event.preventDefault();
    openPane();
  });
  findElement('#forget').addEventListener('click', () => {
    localStorage.removeItem(activationStorageKey);
    openPane();
  });
  addEventListener('message', ({ origin, data }) => {
    if (origin === application) handleMessage(JSON.parse(data));
  });
  openPane();
}

if (location.hostname === 'localhost') location.hostname = '127.0.0.1';
else document.addEventListener('DOMContentLoaded', setUpPage);
