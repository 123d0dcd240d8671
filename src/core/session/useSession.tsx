import { type ReactNode, useEffect } from 'react';
import { useLive } from '../liveStore';
import { login, logout, refresh, retry, session, setLang, setPid } from './session';

const actions = { login, logout, refresh, retry, setLang, setPid };

/** Who is signed in, the chosen project and the language, with what changes them. */
export function useSession() {
  const state = useLive(session);
  const project = state.me?.projects.find(({ id }) => id === state.pid) ?? null;
  return { ...state, project, ...actions };
}

/** Starts the session once the app is drawn. */
export function SessionStart({ children }: { children: ReactNode }) {
  useEffect(() => {
    const timer = setTimeout(retry, 0);
    return () => clearTimeout(timer);
  }, []);
  return children;
}
