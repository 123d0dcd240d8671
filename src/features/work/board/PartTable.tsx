import { memo, useCallback, useMemo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/shell/kit/Button';
import { LongRows } from '@/shell/kit/LongRows';
import { EmptyText } from '@/shell/kit/notices';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import type { AwBoard } from './records';
import { type AwFilter, type AwShownPart, awMissing, awStages } from './rules';

type Props = { board: AwBoard; filter: AwFilter; onPart: (key: string) => void };

/** More would keep what stands below them out of reach. */
const FIRST = 30;
const MORE = 100;

/** The parts under their stages, each with what needs a look. */
export const PartTable = memo(function PartTable({ board, filter, onPart }: Props) {
  const lines = useMemo(
    () => awStages(board, filter).flatMap(({ code, parts }) => [{ code, stage: parts[0]?.stage }, ...parts]),
    [board, filter],
  );
  const [most, setMost] = useState(FIRST);
  const hidden = lines.slice(most).filter(line => 'key' in line).length;
  const draw = useCallback(
    (line: (typeof lines)[0]) =>
      'key' in line ? (
        <PartCard key={line.key} part={line} onPart={onPart} />
      ) : (
        <TrText key={`stage ${line.code}`} role="heading" style={[WT.h2, styles.stage]}>
          {line.stage || wt('hg.no_stage')}
        </TrText>
      ),
    [onPart],
  );
  if (!lines.length) return <EmptyText>{wt('hg.aw_empty')}</EmptyText>;
  return (
    <>
      <LongRows gap={8} rows={lines.slice(0, most)} draw={draw} />
      {hidden > 0 && <Button title={wt('hg.d1_more', { n: hidden })} onPress={() => setMost(most + MORE)} />}
    </>
  );
});

function PartCard({ part, onPart }: { part: AwShownPart; onPart: Props['onPart'] }) {
  const { key, no, name, n } = part;
  const found = Object.entries(awMissing(part)).filter(([, count]) => count);
  return (
    <Pressable
      role="button"
      onPress={() => onPart(key)}
      style={({ pressed }) => [styles.card, pressed && { backgroundColor: W.press }]}
    >
      <View style={styles.head}>
        <TrText style={[WT.bodyB, styles.name]}>{dotted(no, name)}</TrText>
        <TrText style={WT.sm}>{wt('hg.n_units', { n })}</TrText>
      </View>
      <View style={styles.found}>
        {found.map(([kind, count]) => (
          <TrText key={kind} style={[WT.sm, kind !== 'due' && { color: W.red }]}>
            {wt(`hg.aw_${kind}_n`, { n: count })}
          </TrText>
        ))}
        {!found.length && <TrText style={[WT.sm, { color: W.ok }]}>{wt('hg.aw_ok')}</TrText>}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  stage: { paddingTop: 8 },
  card: {
    gap: 4,
    padding: 12,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  head: { flexDirection: 'row', gap: 12 },
  name: { flex: 1 },
  found: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12 },
});
