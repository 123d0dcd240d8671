import { StyleSheet, View } from 'react-native';
import { W } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { isSentBack, partState, partStateText } from '../model/parts';
import type { NcrMulti, NcrPart } from '../records';

const LOOKS = {
  new: [W.sel, W.ink],
  fix: [W.wbg, W.wtx],
  wait: [W.bbg, W.btx],
  ok: [W.gbg, W.gtx],
  rej: [W.rbg, W.rtx],
} as const;

/** A text in the colour of a part's state. A state that isn't known looks new. */
export function StatePill({ kind, text }: { kind: string; text: string }) {
  const [ground, color] = (LOOKS as Record<string, readonly [string, string]>)[kind] ?? LOOKS.new;
  return (
    <View style={[styles.pill, { backgroundColor: ground }]}>
      <TrText style={[styles.text, { color }]}>{text}</TrText>
    </View>
  );
}

/** Where a part stands: in words, and as bars while it is under repair. */
export function PartState({ part, multi }: { part: NcrPart; multi: NcrMulti }) {
  const state = partState(part, multi);
  return (
    <>
      <StatePill kind={isSentBack(part, multi) ? 'rej' : state} text={partStateText(part, multi)} />
      {state === 'fix' && (
        <View aria-hidden style={styles.meter}>
          {multi.stages.slice(1).map((_, i) => (
            <View key={i} style={[styles.bar, i < part.stage && styles.filled]} />
          ))}
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  pill: { alignSelf: 'flex-start', maxWidth: '100%', paddingHorizontal: 8, paddingVertical: 2, borderRadius: W.r.pill },
  text: { fontFamily: F.csb, fontSize: 13, lineHeight: 17 },
  meter: { flexDirection: 'row', gap: 3 },
  bar: { width: 14, height: 5, borderRadius: 2, backgroundColor: W.ln },
  filled: { backgroundColor: W.wtx },
});
