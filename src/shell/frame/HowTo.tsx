import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useWebDict, wt } from '@/core/server/webDict';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';

/** The help that the server has for a page, folded away; nothing when it has none. */
export function HowTo({ k }: { k: string }) {
  const { ready } = useWebDict('howto.');
  const [isOpen, setOpen] = useState(false);
  const help = ready ? wt(`howto.${k}`) : '';
  if (!help) return null;
  const points = help.split('\n').flatMap(line => line.trim() || []);
  return (
    <View style={styles.help}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        hitSlop={6}
        onPress={() => setOpen(!isOpen)}
        style={styles.toggle}
      >
        <TrText style={styles.title}>{wt('howto.t')}</TrText>
        <WIcon name={isOpen ? 'chev-up' : 'chev-down'} size={14} />
      </Pressable>
      {isOpen && (
        <View style={styles.box}>
          {points.map((point, i) => (
            <View key={i} style={styles.point}>
              <TrText style={styles.text}>•</TrText>
              <TrText style={[styles.text, styles.words]}>{point}</TrText>
            </View>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  help: { alignItems: 'flex-start' },
  toggle: { flexDirection: 'row', alignItems: 'center', gap: 4, minHeight: 36 },
  title: { ...face(F.cb, 15, 19, W.indT), textDecorationLine: 'underline' },
  box: {
    alignSelf: 'stretch',
    gap: 6,
    padding: 12,
    borderWidth: 1,
    borderColor: W.ln2,
    borderRadius: W.r.frame,
    backgroundColor: W.pan,
  },
  point: { flexDirection: 'row', gap: 8 },
  text: { ...WT.note, color: W.ink },
  words: { flex: 1 },
});
