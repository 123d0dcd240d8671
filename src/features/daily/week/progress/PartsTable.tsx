import { memo, useDeferredValue, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { LiveStore } from '@/core/liveStore';
import { sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { NoteBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { SearchBox } from '@/kit/TextField';
import { CONTROL, W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { completion, partKey } from '../../day/dayForm';
import type { DayPart, DayPartList } from '../../day/records';
import { type Edits, partFinder, type Wanted } from './rules';
import { StepCell } from './StepCell';

/** What lies below stays near until more is asked for. */
const FEW = 3;
const MOST = 250;

type Props = { area: Area; list: DayPartList; edits: LiveStore<Edits>; canEdit: boolean };

const stageText = (stage: string) => `${wt('day.wp_stage')} ${stage}`;

/** The parts of an area with their steps, and ways to find them. */
export const PartsTable = memo(function PartsTable({ area, list, edits, canEdit }: Props) {
  const [wanted, setWanted] = useState<Wanted>({ search: '', type: '', stage: '', isOpen: true });
  const [isLong, setLong] = useState(false);
  const want = (change: Partial<Wanted>) => setWanted(now => ({ ...now, ...change }));

  // Each area has kinds and stages of its own.
  useEffect(() => want({ type: '', stage: '' }), [area]);

  const find = useMemo(() => partFinder(list), [list]);
  // The keys come first, then the rows.
  const asked = useDeferredValue(wanted);
  const found = useMemo(() => find(asked, edits.read()), [find, asked, edits]);
  const shown = useMemo(() => found.slice(0, isLong ? MOST : FEW), [found, isLong]);
  const left = found.length - shown.length;

  const { parts, steps, type_names } = list;
  const types = Object.entries(type_names);
  const stages = useMemo(
    () => sortNatural([...new Set(parts.flatMap(({ stage }) => (stage ? String(stage) : [])))], stage => stage),
    [parts],
  );

  return (
    <>
      <View style={styles.filters}>
        <SearchBox placeholder={wt('day.search')} value={wanted.search} onChangeText={search => want({ search })} />
        <Row>
          {types.length > 1 && (
            <Select
              style={half}
              value={wanted.type}
              options={[['', wt('day.all_types')], ...types]}
              onChange={type => want({ type })}
            />
          )}
          {stages.length > 0 && (
            <Select
              style={half}
              value={wanted.stage}
              options={[['', wt('day.wp_all_stages')], ...stages.map(stage => [stage, stageText(stage)] as const)]}
              onChange={stage => want({ stage })}
            />
          )}
        </Row>
        <Check label={wt('day.wp_open')} value={wanted.isOpen} onChange={isOpen => want({ isOpen })} />
        {!steps.length && <NoteBox>{wt('day.wp_nosteps')}</NoteBox>}
      </View>
      {steps.length > 0 && <PartRows {...{ shown, list, edits, canEdit }} isSearched={asked.search.trim() !== ''} />}
      {left > 0 && steps.length > 0 && (
        <View style={styles.more}>
          {isLong ? (
            <TrText style={WT.note}>{wt('day.more', { n: left })}</TrText>
          ) : (
            <Button kind="ghost" title={t('Daha fazla göster ({n})', { n: left })} onPress={() => setLong(true)} />
          )}
        </View>
      )}
    </>
  );
});

type RowsProps = Omit<Props, 'area'> & { shown: DayPart[]; isSearched: boolean };

/** Stands still while the search is typed. */
const PartRows = memo(function PartRows({ shown, list, ...row }: RowsProps) {
  if (!shown.length) {
    return (
      <EmptyList
        none={wt('day.no_parts')}
        noMatch={wt('common.empty_filter')}
        done={null}
        hasAny={list.parts.length > 0}
      />
    );
  }
  return <LongRows rows={shown} draw={part => <PartRow key={partKey(part)} part={part} list={list} {...row} />} />;
});

type RowProps = Omit<RowsProps, 'shown'> & { part: DayPart };

/** Its steps are folded, but where somebody looks for the part or has typed something into it. */
function PartRow({ part, list: { steps, type_names }, edits, canEdit, isSearched }: RowProps) {
  const [wasOpened, setOpened] = useState<boolean>();
  const isTyped = useSyncExternalStore(edits.watch, () =>
    Object.values(edits.read()).some(edit => edit.part === partKey(part)),
  );
  const isOpen = isTyped || (wasOpened ?? isSearched);
  return (
    <View style={styles.part}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        onPress={() => setOpened(!isOpen)}
        style={({ pressed }) => [styles.head, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <TrText style={WT.bodyB}>{part.label}</TrText>
          <TrText style={WT.cap}>
            {dotted(part.descr, type_names[part.type_key ?? ''], part.stage && stageText(String(part.stage)))}
          </TrText>
        </View>
        <TrText style={WT.bodyB}>{percentText(completion(part, steps))}</TrText>
        <WIcon name={isOpen ? 'chev-up' : 'chev-down'} />
      </Pressable>
      {isOpen &&
        steps.map(step => (
          <View key={step.key} style={styles.step}>
            <TrText style={[WT.note, styles.texts]}>{step.name}</TrText>
            <StepCell {...{ part, step, edits, canEdit }} />
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  filters: { gap: 8, padding: 16 },
  more: { padding: 16 },
  part: { gap: 4, paddingHorizontal: 16, paddingVertical: 4, borderTopWidth: 1, borderTopColor: W.ln2 },
  head: { minHeight: CONTROL, flexDirection: 'row', alignItems: 'center', gap: 8 },
  pressed: { opacity: 0.6 },
  texts: { flex: 1 },
  step: { minHeight: CONTROL, flexDirection: 'row', alignItems: 'center', gap: 8 },
});
