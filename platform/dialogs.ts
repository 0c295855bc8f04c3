/*
 * Shows each alert in a modal dialog element of its own, which is removed when it closes.
 */
import type { Plugins } from '../types/phone';

const style = 'max-width: 20em; padding: 1.5em; border: 0; border-radius: 0.5em; font: 16px/1.4 Arial, sans-serif';

export const dialogs: Plugins['dialogs'] = {
  alert(message, callback, title, button) {
    const dialog = document.createElement('dialog');
    dialog.style.cssText = style;
    // With this method, pressing the button closes the dialog instead of sending a request.
    const form = Object.assign(document.createElement('form'), { method: 'dialog' });
    // The keys are the tag names of the elements to create.
    for (const [name, text] of Object.entries({ strong: title, p: message, button })) {
      form.append(Object.assign(document.createElement(name), { textContent: text }));
    }
    dialog.append(form);
    dialog.addEventListener('close', () => {
      dialog.remove();
      callback();
    });
    // The Escape key closes the dialog. It must not act as the phone's back button, too.
    dialog.addEventListener('keydown', (event) => event.stopPropagation());
    // showModal throws if the dialog isn't in the document yet.
    document.body.append(dialog);
    dialog.showModal();
  },
};
