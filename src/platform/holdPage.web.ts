/** The browser asks before it closes or reloads a page that is held. */
export const holdPage = (isHeld: () => boolean) =>
  window.addEventListener('beforeunload', event => {
    if (isHeld()) event.preventDefault();
  });
