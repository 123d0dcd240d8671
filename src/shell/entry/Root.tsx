import { StatusBar } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { SessionStart } from '@/core/session/useSession';
import { useFonts } from '@/platform/fonts';
import { DialogHost } from '@/ui/DialogHost';
import { FONTS } from '@/ui/fonts';
import { DARK } from '@/ui/theme';
import { Gate } from './Gate';
import { Splash } from './Splash';

export { AppErrorView as ErrorBoundary } from './AppErrorView';

/** A screen opened first by a link has the home screen below it. */
export const unstable_settings = { initialRouteName: 'index' };

export default function Root() {
  const [isLoaded, failure] = useFonts(FONTS);
  return (
    <SafeAreaProvider>
      {/* First, so that the screens that are dark in both themes can overrule it. */}
      <StatusBar barStyle={DARK ? 'light-content' : 'dark-content'} />
      {isLoaded || failure ? (
        <SessionStart>
          <Gate />
        </SessionStart>
      ) : (
        <Splash />
      )}
      <DialogHost />
    </SafeAreaProvider>
  );
}
