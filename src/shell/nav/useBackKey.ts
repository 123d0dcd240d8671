import { useFocusEffect } from 'expo-router';
import { useCallback, useRef } from 'react';
import { BackHandler, Platform } from 'react-native';

/** The phone's back key leads out of what has opened within the screen, not out of the screen. */
export function useBackKey(onBack?: () => unknown) {
  const latest = useRef(onBack);
  latest.current = onBack;
  const isOn = !!onBack && Platform.OS !== 'web';
  useFocusEffect(
    useCallback(() => {
      if (!isOn) return;
      const backKey = BackHandler.addEventListener('hardwareBackPress', () => {
        latest.current?.();
        return true;
      });
      return () => backKey.remove();
    }, [isOn]),
  );
}
