import { memo, useCallback, useMemo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { tonnesText } from '@/core/quantities';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { card } from '@/kit/lists';
import { Row } from '@/kit/Row';
import { SearchBox } from '@/kit/TextField';
import { CONTROL, W, WT } from '@/kit/tables';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { areaColour } from '../scope/Areas';
import type { Asked } from './ChangeSheet';
import type { Head, InclusionRecord } from './records';
import { type Cover, coverState, findGroups, groupsOf, type PartGroup, wholeOf } from './rules';

type Props = { record: InclusionRecord; onAsk: (asked: Asked) => void };

/** Parts of one profile or type together: a press on a head takes all of them in or out. */
export const Groups = memo(function Groups({ record, onAsk }: Props) {
  const { heads, can } = record;
  const groups = useMemo(() => groupsOf(record), [record]);
  const whole = useMemo(() => wholeOf(record), [record]);
  const [typed, setTyped] = useState('');
  const found = useMemo(() => findGroups(groups, typed), [groups, typed]);

  const draw = useCallback(
    (group: PartGroup) => (
      <GroupCard key={group.id} group={group}>
        {heads.map((head, i) => {
          const cover = group.covers[i] as Cover;
          const state = coverState(cover);
          const set = { [head.key]: state === 'out' ? ('in' as const) : ('out' as const) };
          const askFor = () =>
            onAsk({ shown: record, change: { keys: new Set(group.parts.map(({ k }) => k)), set, row: group } });
          const mayPress = can && state !== 'fixed' && cover.tot > 0;
          return (
            <HeadCell
              key={head.key}
              head={head}
              cover={cover}
              state={state}
              text={wt(`kp.st_${state}`)}
              onPress={mayPress ? askFor : undefined}
            />
          );
        })}
      </GroupCard>
    ),
    [record],
  );

  return (
    <>
      <SearchBox placeholder={wt('kp.search_ph')} value={typed} onChangeText={setTyped} />
      <View>
        <FirstRows rows={found} draw={draw} />
        {!found.length && (
          <EmptyList none={wt('kp.empty')} noMatch={wt('common.empty_filter')} done={null} hasAny={groups.length > 0} />
        )}
      </View>
      <GroupCard group={whole}>
        {heads.map((head, i) => {
          const cover = whole.covers[i] as Cover;
          return <HeadCell key={head.key} head={head} cover={cover} text={`${tonnesText(cover.kg)} t`} />;
        })}
      </GroupCard>
      <TrText style={WT.note}>{wt('kp.legend')}</TrText>
    </>
  );
});

function GroupCard({ group, children }: { group: PartGroup; children: React.ReactNode }) {
  const { id, kind, value, label, parts, kg } = group;
  const sort = id && (kind === 'type' ? wt('kp.type_row') : value.startsWith('PL ') && wt('kp.plate'));
  return (
    <View style={card}>
      <TrText style={WT.bodyB}>{id ? label : wt('kp.total')}</TrText>
      <TrText style={WT.note}>
        {dotted(sort, wt('kp.n_parts', { n: numberText(parts.length) }), `${tonnesText(kg)} t`)}
      </TrText>
      <Row style={styles.heads}>{children}</Row>
    </View>
  );
}

type CellProps = {
  head: Head;
  cover: Cover;
  text: string;
  state?: ReturnType<typeof coverState>;
  onPress?: () => void;
};

function HeadCell({ head, cover: { inc, tot }, text, state, onPress }: CellProps) {
  const count = `${numberText(inc)} / ${numberText(tot)}`;
  const isNone = state === 'out' || state === 'fixed';
  return (
    <Pressable
      role={onPress && 'button'}
      aria-label={`${head.name}: ${dotted(count, text)}`}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [
        styles.cell,
        state === 'in' && styles.whole,
        state === 'mix' && styles.some,
        pressed && styles.pressed,
      ]}
    >
      <View style={[styles.mark, { backgroundColor: areaColour(head.area) }]} />
      <View style={styles.texts}>
        <TrText style={WT.cond}>{head.name}</TrText>
        <TrText style={[WT.note, !isNone && styles.count]}>{dotted(count, text)}</TrText>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  heads: { marginTop: 8, alignItems: 'stretch' },
  cell: {
    flexGrow: 1,
    flexBasis: '40%',
    minWidth: 110 * letterScale(),
    minHeight: CONTROL,
    flexDirection: 'row',
    gap: 8,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
  },
  whole: { borderColor: W.okLn, backgroundColor: W.okBg },
  some: { borderColor: W.wln, backgroundColor: W.wbg },
  pressed: { backgroundColor: W.press },
  mark: { width: 8, height: 8, marginTop: 5, borderRadius: 4 },
  texts: { flex: 1 },
  count: { color: W.ink },
});
