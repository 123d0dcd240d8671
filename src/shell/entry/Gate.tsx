import { useState } from 'react';
import { clearDataCache } from '@/core/data/cache';
import { useSession } from '@/core/session/useSession';
import { themeChosen } from '@/ui/theme';
import FirstPassword from './FirstPassword';
import Login from './Login';
import { MainView } from './MainView';
import { Offline } from './Offline';
import { ScreenBoundary } from './ScreenBoundary';
import { Splash } from './Splash';
import { ThemeFirstRun } from './ThemeFirstRun';
import { WayBack } from './WayBack';

/** What the user sees, by the state of the session. */
export function Gate() {
  const { ready, offline, me, mustPw, lang, logout } = useSession();
  const [isThemeChosen, setThemeChosen] = useState(themeChosen);

  if (!ready) return <Splash />;
  if (offline && !me) return <Offline />;
  if (mustPw) return <FirstPassword />;
  if (!me) return <Login />;
  if (!isThemeChosen) return <ThemeFirstRun onDone={() => setThemeChosen(true)} />;
  return (
    // The records behind the menus outlive a failure, and may be its cause.
    <ScreenBoundary onRetry={clearDataCache} onSignOut={logout}>
      <WayBack userId={me.user.id}>
        {/* Built anew in another language, so that every text is drawn again. */}
        <MainView key={lang} userId={me.user.id} />
      </WayBack>
    </ScreenBoundary>
  );
}
