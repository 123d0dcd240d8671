import { memo, useMemo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { AwBoard } from './records';
import { type AwFilter, type AwShownPart, awMissing, awPassed, awStages } from './rules';

type Props = { board: AwBoard; filter: AwFilter; onPart: (key: string) => void };

/** The parts under their stages, each with what needs a look. */
export const PartTable = memo(function PartTable({ board, filter, onPart }: Props) {
  const parts = useMemo(() => awStages(board, filter).flatMap(stage => stage.parts), [board, filter]);
  if (!parts.length)
    return (
      <EmptyList none={wt('hg.d1_no_parts')} noMatch={wt('hg.aw_empty')} done={null} hasAny={board.stages.length > 0} />
    );
  return (
    <FirstRows
      first={30}
      gap={8}
      rows={parts}
      draw={(part, place) => (
        <View key={part.key} style={styles.part}>
          {part.stage !== parts[place - 1]?.stage && (
            <TrText role="heading" style={[WT.h2, styles.stage]}>
              {part.stage || wt('hg.no_stage')}
            </TrText>
          )}
          <PartCard part={part} onPart={onPart} />
        </View>
      )}
    />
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
        <TrText style={WT.text}>{wt('hg.n_units', { n })}</TrText>
      </View>
      <View style={styles.found}>
        {found.map(([kind, count]) => (
          <TrText key={kind} style={[WT.text, kind !== 'due' && { color: W.red }]}>
            {wt(`hg.aw_${kind}_n`, { n: count })}
          </TrText>
        ))}
        {!found.length &&
          (awPassed(part) ? (
            <TrText style={[WT.text, { color: W.ok }]}>{wt('hg.aw_ok')}</TrText>
          ) : (
            <TrText style={WT.text}>{t('Henüz kontrol edilmedi')}</TrText>
          ))}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  part: { gap: 8 },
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
