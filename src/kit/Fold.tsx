import { type ReactNode, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { TrText } from '@/ui/TrText';
import { W, WT } from './tables';
import { WIcon } from './WIcon';

type Props = {
  title: string;
  sub?: string | null;
  /** Stands by itself, not among the fields of a form. */
  boxed?: boolean;
  isOpen: boolean;
  onToggle: () => void;
  children: ReactNode;
};

/** A part of a form or a page that few people need. */
export const Fold = ({ title, sub, boxed, isOpen, onToggle, children }: Props) => (
  <View style={boxed ? styles.box : styles.fold}>
    <Pressable
      role="button"
      aria-expanded={isOpen}
      onPress={onToggle}
      style={({ pressed }) => [styles.head, boxed && styles.inset, pressed && styles.pressed]}
    >
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>{title}</TrText>
        {!!sub && <TrText style={WT.note}>{sub}</TrText>}
      </View>
      <WIcon name={isOpen ? 'chev-up' : 'chev-down'} size={18} />
    </Pressable>
    {isOpen && <View style={[styles.body, boxed && styles.inset]}>{children}</View>}
  </View>
);

type SecProps = {
  title: string;
  /** What most people want to know of it. */
  sum?: string;
  /** For whoever comes to read it. */
  startsOpen?: boolean;
  /** No rule under it. */
  last?: boolean;
  children: ReactNode;
};

/** A section of a flush panel that is only read: its heading with the sum, and all of it at a press. */
export function FoldSec({ title, sum, startsOpen = false, last, children }: SecProps) {
  const [isOpen, setOpen] = useState(startsOpen);
  return (
    <View style={!last && styles.rule}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
        style={({ pressed }) => [styles.head, styles.inset, pressed && styles.pressed]}
      >
        <View style={styles.line}>
          <TrText accessibilityRole="header" style={WT.h3}>
            {title}
          </TrText>
          {!!sum && <TrText style={WT.body}>{sum}</TrText>}
        </View>
        <WIcon name={isOpen ? 'chev-up' : 'chev-down'} size={18} />
      </Pressable>
      {isOpen && <View style={[styles.secBody, styles.inset]}>{children}</View>}
    </View>
  );
}

const styles = StyleSheet.create({
  fold: { borderTopWidth: 1, borderTopColor: W.ln },
  box: { overflow: 'hidden', borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl, backgroundColor: W.pan },
  inset: { paddingHorizontal: 16 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingVertical: 8 },
  pressed: { backgroundColor: W.press },
  texts: { flex: 1, gap: 1 },
  body: { gap: 12, paddingTop: 8, paddingBottom: 14 },
  rule: { borderBottomWidth: 1, borderBottomColor: W.ln2 },
  line: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 10 },
  secBody: { gap: 10, paddingBottom: 14 },
});
