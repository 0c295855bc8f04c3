/** Matches touch screens and small windows, which show the application without the frame of a phone. */
const phone = '(pointer: coarse), (max-width: 600px), (max-height: 450px)';

/** How long a button shows "Copied", in milliseconds. */
const confirmation = 1500;

const application = `index.html${location.search}${location.hash}`;

async function copy(button: HTMLButtonElement): Promise<void> {
  try {
    await navigator.clipboard.writeText(button.textContent);
    button.classList.add('copied');
    setTimeout(() => button.classList.remove('copied'), confirmation);
  } catch {
    // The browser denies access to the clipboard. Select the text, so that the user can copy it with the keyboard.
    getSelection()?.selectAllChildren(button);
  }
}

function setUpPage(): void {
  for (const button of document.querySelectorAll('button')) button.addEventListener('click', () => copy(button));
  const frame = document.querySelector('iframe');
  frame?.addEventListener('load', () => frame.focus());
  frame?.setAttribute('src', application);
  // Remove the parameters of an opened link from the URL, so that a reload doesn't follow the link again.
  history.replaceState(null, '', location.pathname);
}

if (matchMedia(phone).matches) location.replace(application);
else document.addEventListener('DOMContentLoaded', setUpPage);

export {};
