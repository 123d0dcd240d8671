import { openHref } from '../links/openHref';
import { useGoTo } from '../nav/useGoTo';

/** Long enough for the menu to begin to fade before the next screen comes. */
const FADE_MS = 120;

/** Links of the side menu close it first. A row without a link does nothing. */
export function useMenuLinks(onClose: () => void) {
  const goTo = useGoTo();

  function after(action: () => void) {
    onClose();
    setTimeout(action, FADE_MS);
  }

  return {
    open(...[href, ...names]: Parameters<typeof openHref>) {
      if (href) after(() => openHref(href, ...names));
    },
    goTo: (path: string) => after(() => goTo(path)),
  };
}

export type MenuLinks = ReturnType<typeof useMenuLinks>;
