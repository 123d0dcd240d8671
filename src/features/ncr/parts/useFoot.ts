import { createContext, type ReactNode, useContext, useEffect } from 'react';

/** How the page or sheet around a long list is given what it keeps in view below. */
export const FootCtx = createContext<(foot: ReactNode) => void>(() => {});

/** Rows are ticked far from the head of their list: what can be done with them follows the user. */
export function useFoot(foot: ReactNode, deps: readonly unknown[]) {
  const put = useContext(FootCtx);
  useEffect(() => {
    put(foot);
    return () => put(null);
  }, [put, ...deps]);
}
