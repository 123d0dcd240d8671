import { Stack } from 'expo-router';
import { View } from 'react-native';
import { t } from '@/core/texts';
import { setScreenGate } from '@/ui/Screen';
import { C } from '@/ui/theme';
import { AppHeader } from '../frame/AppHeader';
import { BottomBar } from '../frame/BottomBar';
import { useRoleGate } from '../frame/NoAccess';
import { RouteCtx } from '../nav/route';
import { OfflineBar } from './OfflineBar';
import { ScreenBoundary } from './ScreenBoundary';
import { UpdateBar } from './UpdateBar';

setScreenGate(useRoleGate);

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
  return (
    <View style={{ flex: 1 }}>
      <Stack
        screenLayout={({ route, children }) => (
          <RouteCtx value={route}>
            <ScreenBoundary>{children}</ScreenBoundary>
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
