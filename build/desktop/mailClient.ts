/*
 * Defines the markup of a sample mail client and the handler that serves it at `/mail-client`. The
 * markup is static: its script fills the lists and sets the address of the frame.
 */
import type { Handler } from '../server';
import { servePage } from './document';

export const mailClientPath = '/mail-client';

/**
 * The script sends the form fields to the application under their `name`, and finds the lists and
 * the button by their `id`, so both must match it.
 */
const body = `<main>
  <article>
    <h1>Calendar</h1>
    <form>
      <h2>Event</h2>
      <label>Place <input name="eLocation" value="Paris"></label>
      <label>Begins <input name="bDateTime" type="datetime-local"></label>
      <label>Ends <input name="eDateTime" type="datetime-local"></label>
      <button>Open the travel pane with this event</button>
    </form>
    <section>
      <header><h2>Trips booked for it</h2></header>
      <ul id="trips"><li>None yet</li></ul>
    </section>
    <section>
      <header><h2>Messages from the application</h2><button type="button" id="forget">Forget the activation</button></header>
      <ol id="messages"></ol>
    </section>
  </article>
  <iframe title="Travel"></iframe>
</main>`;

/** Serves a sample mail client, which embeds the application as a real one would. */
export const serveMailClient: Handler = servePage(mailClientPath, {
  script: 'mailClientScript.ts',
  sheets: ['page.css', 'mailClient.css'],
  body,
});
