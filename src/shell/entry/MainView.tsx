import { Stack } from 'expo-router';
import { View } from 'react-native';
import { keepLang } from '@/core/session/session';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { C } from '@/ui/theme';
import { AppHeader } from '../frame/AppHeader';
import { BottomBar } from '../frame/BottomBar';
import { LeaveHold } from '../nav/LeaveHold';
import { RouteCtx } from '../nav/route';
import { OfflineBar } from './OfflineBar';
import { ScreenFrame } from './ScreenFrame';
import { UpdateBar } from './UpdateBar';
import { useFreshCounts } from './useFreshCounts';
import { useRetries } from './useRetries';

/** The screens that name themselves to the system; all others are in the stack too. */
const TITLES = {
  inspections: 'Denetimlerim',
  inspect: 'Denetim',
  checklists: 'Kontrol listeleri',
  restpunkte: 'Kalan işler listesi',
  hse: 'İş güvenliği',
  audit: 'Denetim başlat',
};

export function MainView({ userId }: { userId: number }) {
  useRetries(keepLang, useSession().isLangOpen);
  useFreshCounts();
  return (
    <View style={{ flex: 1 }}>
      <Stack
        screenLayout={({ route, children }) => (
          <RouteCtx value={route}>
            <LeaveHold>
              <ScreenFrame>{children}</ScreenFrame>
            </LeaveHold>
          </RouteCtx>
        )}
        screenOptions={{
          header: ({ route }) => <AppHeader route={route} />,
          contentStyle: { backgroundColor: C.grd },
        }}
      >
        {/* The first one is where the user starts after signing in. */}
        <Stack.Screen name="index" />
        {Object.entries(TITLES).map(([name, title]) => (
          <Stack.Screen key={name} name={name} options={{ title: t(title) }} />
        ))}
      </Stack>
      <BottomBar />
      <OfflineBar userId={userId} />
      <UpdateBar />
    </View>
  );
}
