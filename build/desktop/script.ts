/** A screen that needs no frame to be a phone's. */
const phone = '(pointer: coarse), (max-width: 600px), (max-height: 450px)';

/** How long a button says that it has copied, in milliseconds. */
const confirmation = 1500;

const application = `index.html${location.search}${location.hash}`;

async function copy(button: HTMLButtonElement): Promise<void> {
  try {
    await navigator.clipboard.writeText(button.textContent);
    button.classList.add('copied');
    setTimeout(() => button.classList.remove('copied'), confirmation);
  } catch {
    // The browser keeps its clipboard to itself: the text is left ready for the keys
    getSelection()?.selectAllChildren(button);
  }
}

function fillPage(): void {
  for (const button of document.querySelectorAll('button')) button.addEventListener('click', () => copy(button));
  const frame = document.querySelector('iframe');
  frame?.addEventListener('load', () => frame.focus());
  frame?.setAttribute('src', application);
  // An opened link is followed once
  history.replaceState(null, '', location.pathname);
}

if (matchMedia(phone).matches) location.replace(application);
else document.addEventListener('DOMContentLoaded', fillPage);

export {};
