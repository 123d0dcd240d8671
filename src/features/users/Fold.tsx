import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';

type Props = {
  title: string;
  sub?: string | null;
  isOpen: boolean;
  onToggle: () => void;
  children: ReactNode;
};

/** A part of a form that few people need. */
export const Fold = ({ title, sub, isOpen, onToggle, children }: Props) => (
  <View style={styles.fold}>
    <Pressable
      role="button"
      aria-expanded={isOpen}
      onPress={onToggle}
      style={({ pressed }) => [styles.head, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>{title}</TrText>
        {!!sub && <TrText style={WT.r}>{sub}</TrText>}
      </View>
      <WIcon name={isOpen ? 'chev-up' : 'chev-down'} size={18} />
    </Pressable>
    {isOpen && <View style={styles.body}>{children}</View>}
  </View>
);

const styles = StyleSheet.create({
  fold: { borderTopWidth: 1, borderTopColor: W.ln },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingVertical: 8 },
  pressed: { backgroundColor: W.press },
  texts: { flex: 1, gap: 1 },
  body: { gap: 12, paddingVertical: 8 },
});
