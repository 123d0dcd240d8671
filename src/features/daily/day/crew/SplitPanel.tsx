import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { NumIn } from '@/kit/NumIn';
import { Panel } from '@/kit/Panel';
import { CONTROL, W, WT } from '@/kit/tables';
import { useGrow } from '@/kit/useGrow';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { shortHours } from '../dayForm';
import { useDayHost } from '../host';
import type { CrewDeeds } from './crewDeeds';
import { type Split, splitsOf } from './hours';

/** How the hours of those with several items are divided. It stays open while something doesn't add up. */
export function SplitPanel({ deeds }: { deeds: CrewDeeds }) {
  const { form, crew, canEdit } = useDayHost();
  const [wasOpened, setOpened] = useState(false);
  const splits = splitsOf(form, crew);
  const isWrong = splits.some(split => split.isWrong);
  const isOpen = wasOpened || isWrong;
  if (!splits.length) return null;
  return (
    <Panel flush>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setOpened(!isOpen)}
        style={({ pressed }) => [styles.head, pressed && styles.pressed]}
      >
        <TrText style={[WT.bodyB, styles.title]}>
          {wt('day.split_t')}
          <TrText
            style={isWrong ? styles.wrong : WT.note}
          >{`  ${wt(isWrong ? 'day.split_bad' : 'day.split_eq')}`}</TrText>
        </TrText>
        <WIcon name={isOpen ? 'chev-up' : 'chev-down'} />
      </Pressable>
      {isOpen && (
        <Splits
          splits={splits}
          canEdit={canEdit}
          onShare={(worker, item, hours) => {
            // It doesn't close by itself once the hours add up again.
            setOpened(true);
            deeds.setShare(worker, item, hours);
          }}
          onEqual={deeds.splitEqually}
        />
      )}
    </Panel>
  );
}

type SplitsProps = {
  splits: Split[];
  canEdit: boolean;
  onShare: CrewDeeds['setShare'];
  onEqual: () => void;
};

function Splits({ splits, canEdit, onShare, onEqual }: SplitsProps) {
  const count = useGrow(splits.length, 6, 6);
  return (
    <View style={styles.body}>
      {splits.slice(0, count).map(({ worker, name, hours, sum, isWrong, shares }) => (
        <View key={worker} style={styles.worker}>
          <View style={styles.line}>
            <TrText style={[WT.bodyB, styles.title]}>{name}</TrText>
            <TrText
              style={[WT.cond, isWrong && styles.wrong]}
            >{`${shortHours(sum)} / ${shortHours(hours)} ${wt('day.h')}`}</TrText>
          </View>
          {shares.map(share => (
            <View key={share.item} style={styles.line}>
              <TrText style={[WT.text, styles.title]}>{share.label}</TrText>
              <NumIn
                value={share.hours}
                limit={atLeast0}
                disabled={!canEdit}
                a11y={`${name} · ${share.label}`}
                onChange={value => onShare(worker, share.item, Number(value))}
              />
            </View>
          ))}
        </View>
      ))}
      {canEdit && <Button title={wt('day.equal')} onPress={onEqual} style={styles.equal} />}
    </View>
  );
}

const atLeast0 = (value: number | '') => Math.max(0, Number(value));

const styles = StyleSheet.create({
  head: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  pressed: { backgroundColor: W.press },
  title: { flex: 1 },
  wrong: { fontFamily: F.b, color: W.red },
  body: { gap: 12, paddingHorizontal: 16, paddingBottom: 14 },
  worker: { gap: 4, paddingTop: 10, borderTopWidth: 1, borderTopColor: W.ln2 },
  line: { minHeight: CONTROL / 2, flexDirection: 'row', alignItems: 'center', gap: 8 },
  equal: { alignSelf: 'flex-start' },
});
