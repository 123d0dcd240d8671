import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { useRevealed } from '@/ui/keyboard';

type Props = {
  /** Its data are there. */
  isReady?: boolean;
  onBack: () => void;
  children: ReactNode;
};

/** Stands in the place of the list, and comes into view: the list may have been scrolled. */
export function Opened({ isReady, onBack, children }: Props) {
  const view = useRevealed(isReady);
  return (
    <View ref={view} style={styles.opened}>
      <View style={styles.back}>
        <Button sm kind="ghost" icon="back" title={wt('cu.back')} onPress={onBack} />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ opened: { gap: 12 }, back: { flexDirection: 'row' } });
