import { memo, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LiveStore } from '@/core/liveStore';
import { sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { CardTable } from '@/kit/CardTable';
import { Check } from '@/kit/Check';
import { NoteBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { SearchBox } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { partKey } from '../../day/dayForm';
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
      {steps.length > 0 && <PartRows {...{ shown, list, edits, canEdit }} />}
      {left > 0 && steps.length > 0 && (
        <View style={styles.more}>
          {isLong ? (
            <TrText style={WT.r}>{wt('day.more', { n: left })}</TrText>
          ) : (
            <Button kind="ghost" title={t('Daha fazla göster ({n})', { n: left })} onPress={() => setLong(true)} />
          )}
        </View>
      )}
    </>
  );
});

type RowsProps = Omit<Props, 'area'> & { shown: DayPart[] };

/** Stands still while the search is typed. */
const PartRows = memo(function PartRows({ shown, list: { parts, steps, type_names }, edits, canEdit }: RowsProps) {
  return (
    <CardTable
      rows={shown}
      keyOf={partKey}
      empty={wt(parts.length ? 'common.empty_filter' : 'day.no_parts')}
      columns={[
        { key: 'part', title: '', render: part => <PartHead part={part} types={type_names} /> },
        ...steps.map(step => ({
          key: step.key,
          title: step.name,
          render: (part: DayPart) => <StepCell {...{ part, step, edits, canEdit }} />,
        })),
      ]}
    />
  );
});

const PartHead = ({ part, types }: { part: DayPart; types: DayPartList['type_names'] }) => (
  <>
    <TrText style={WT.bodyB}>{part.label}</TrText>
    <TrText style={WT.cap}>
      {dotted(part.descr, types[part.type_key ?? ''], part.stage && stageText(String(part.stage)))}
    </TrText>
  </>
);

const styles = StyleSheet.create({ filters: { gap: 8, padding: 16 }, more: { padding: 16 } });
