import { router, useNavigation } from 'expo-router';
import { replace } from '@/shell/links/go';

/** Closes the screen, unless the user has left it by then. Under one that a link opened stand the inspections. */
export function useClose(pid: number) {
  const navigation = useNavigation();
  return () => {
    if (!navigation.isFocused()) return;
    if (router.canGoBack()) router.back();
    else replace({ pathname: '/inspections', params: pid ? { pid } : {} });
  };
}
