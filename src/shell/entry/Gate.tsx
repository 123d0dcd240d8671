import { useState } from 'react';
import { useSession } from '@/core/session/useSession';
import { themeChosen } from '@/ui/theme';
import FirstPassword from './FirstPassword';
import Login from './Login';
import { MainView } from './MainView';
import { Offline } from './Offline';
import { Splash } from './Splash';
import { ThemeFirstRun } from './ThemeFirstRun';

/** What the user sees, by the state of the session. */
export function Gate() {
  const { ready, offline, me, mustPw, lang } = useSession();
  const [isThemeChosen, setThemeChosen] = useState(themeChosen);

  if (!ready) return <Splash />;
  if (offline && !me) return <Offline />;
  if (mustPw) return <FirstPassword />;
  if (!me) return <Login />;
  if (!isThemeChosen) return <ThemeFirstRun onDone={() => setThemeChosen(true)} />;
  // Built anew in another language, so that every text is drawn again.
  return <MainView key={lang} userId={me.user.id} />;
}
