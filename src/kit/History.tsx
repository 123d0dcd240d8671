import { StyleSheet, View } from 'react-native';
import { fmtDT } from '@/core/dates';
import { dotted } from '@/core/texts';
import { TrText } from '@/ui/TrText';
import { EmptyList } from './EmptyList';
import { FirstRows } from './FirstRows';
import { W, WT } from './tables';

export type HistoryLine = {
  what: string;
  who?: string | null;
  /** With its time of day: "2030-05-03 14:07". */
  when?: string | null;
  /** A step back, such as a rejection. */
  isBad?: boolean;
};

type Props = {
  /** The latest first. */
  lines: readonly HistoryLine[];
  empty?: string;
  /** How many stand there before more are asked for. */
  first?: number;
};

/** What became of a record, who did it and when. */
export function History({ lines, empty = '—', first = 60 }: Props) {
  if (!lines.length) return <EmptyList none={empty} noMatch={null} done={null} />;
  return (
    <FirstRows
      rows={lines}
      first={first}
      draw={({ what, who, when, isBad }, place) => (
        <View key={lines.length - place} style={[styles.line, place > 0 && styles.rule]}>
          <TrText selectable style={[WT.text, isBad && styles.bad]}>
            {what}
          </TrText>
          <TrText style={WT.cap}>{dotted(who, fmtDT(when))}</TrText>
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({
  line: { gap: 1, paddingVertical: 8 },
  rule: { borderTopWidth: 1, borderTopColor: W.ln2 },
  bad: { color: W.red },
});
