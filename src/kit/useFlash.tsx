import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { C, F, face, RAD } from '@/ui/theme';

/** A text that goes away by itself so many milliseconds after it was last set. */
export function useFleetingText(duration: number) {
  const [text, setText] = useState('');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  function show(next: string) {
    setText(next);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setText(''), duration);
  }
  return [text, show] as const;
}

/** Confirms that something was saved or sent: the banner to place on the page, and what shows a text in it. */
export function useFlash() {
  const [text, show] = useFleetingText(3500);
  const banner = text !== '' && (
    <View style={styles.banner}>
      <TrText aria-live="polite" style={styles.text}>
        {text}
      </TrText>
    </View>
  );
  return [banner, show] as const;
}

const styles = StyleSheet.create({
  banner: {
    marginBottom: 10,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: C.okLn,
    borderRadius: RAD.ctl,
    backgroundColor: C.okBg,
  },
  text: face(F.sb, 14, 19, C.ok),
});
