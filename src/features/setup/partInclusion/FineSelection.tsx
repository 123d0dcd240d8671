import { memo, useCallback, useDeferredValue, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { toNumber } from '@/core/figures';
import { keysOf } from '@/core/keys';
import { rangeOfSorted, sortNatural } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { FilterBar } from '@/kit/FilterBar';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { PickRow } from '@/kit/PickRow';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { useFound } from '@/kit/useFound';
import { TrText } from '@/ui/TrText';
import { byStage, filtered, NO_FILTER, NO_STAGE, type PartFilter, rangeOf, valuesOf } from './filter';
import type { InclusionPart, InclusionRecord } from './records';
import { rowsOf } from './rules';

/** So many rows are drawn, and the others counted. */
const MOST = 300;

const TEXTS = {
  nameOf: ({ no }: InclusionPart) => no,
  textOf: ({ nm, pr }: InclusionPart) => `${nm} ${pr}`,
};

type Props = {
  record: InclusionRecord;
  selection: ReadonlySet<string>;
  onSelect: (selection: ReadonlySet<string>) => void;
};

/** Single parts, found by what they have in common. */
export const FineSelection = memo(function FineSelection({ record, selection, onSelect }: Props) {
  const { units, heads, can } = record;
  const [filter, setFilter] = useState(NO_FILTER);
  const [typed, setTyped] = useState('');

  const values = useMemo(() => valuesOf(units), [units]);
  // Thousands are put in order once: a change of their heads leaves them where they stand.
  const marks = useMemo(() => units.map(({ no }) => no).join('\n'), [units]);
  const places = useMemo(() => sortNatural([...units.keys()], place => units[place]?.no ?? ''), [marks]);
  const numbered = useMemo(() => places.flatMap(place => units[place] ?? []), [units, places]);
  const ordered = useMemo(() => byStage(numbered, values), [numbered, values]);

  const wanted = useDeferredValue(typed);
  const range = useMemo(() => rangeOf(wanted, units), [wanted, units]);
  const found = useFound(ordered, range ? '' : typed, TEXTS);
  const asked = useDeferredValue(filter);
  const shown = useMemo(() => {
    const within = range && new Set(rangeOfSorted(numbered, ({ no }) => no, ...range));
    return filtered(within ? found.filter(part => within.has(part)) : found, asked);
  }, [found, range, numbered, asked]);
  const rows = useMemo(() => shown.slice(0, MOST), [shown]);
  // Until then those in view aren't the ones that are meant.
  const isFinding = wanted !== typed || asked !== filter;

  function toggle(key: string) {
    const next = new Set(selection);
    if (!next.delete(key)) next.add(key);
    onSelect(next);
  }
  const latest = useRef(toggle);
  latest.current = toggle;
  const press = useCallback((key: string | number) => latest.current(String(key)), []);

  const draw = useCallback(
    ({ k, no, nm, pr, s, kg, st }: InclusionPart) => {
      const left = heads.map(({ name }, i) => {
        const state = { 0: 'out', 2: 'fixed' }[st[i] ?? ''];
        return state && `${name}: ${wt(`kp.st_${state}`)}`;
      });
      const name = dotted(no || '—', nm);
      const sub = dotted(
        pr !== nm && pr,
        s && `${wt('kp.f_stage')} ${s}`,
        toNumber(kg) > 0 && `${numberText(kg)} kg`,
        ...left,
      );
      return can ? (
        <PickRow key={k} id={k} name={name} sub={sub} isOn={selection.has(k)} onPress={press} />
      ) : (
        <View key={k} style={{ paddingVertical: 6 }}>
          <TrText style={WT.body}>{name}</TrText>
          <TrText style={WT.note}>{sub}</TrText>
        </View>
      );
    },
    [heads, can, selection],
  );

  const selects = useMemo(() => {
    const stageNames = new Map(record.stages.map(({ code, name }) => [code, name]));
    const stageName = (code: string) => dotted(code, stageNames.get(code) !== code && stageNames.get(code));
    const options: Record<keyof PartFilter, Option[]> = {
      prof: rowsOf(record).map(({ id, label }) => [id, label]),
      type: values.type.map(key => [key, record.types[key] || key]),
      stage: [
        ...(values.hasFree ? [[NO_STAGE, wt('kp.no_stage')] as const] : []),
        ...values.stage.map((code): Option => [code, stageName(code)]),
      ],
      zone: values.zone.map(zone => [zone, zone]),
      pack: values.pack.map(pack => [pack, pack]),
    };
    return options;
  }, [record, values]);

  return (
    <Panel title={wt('kp.fine_t')} lead={wt('kp.fine_h')}>
      <FilterBar
        selects={keysOf(NO_FILTER).map(name => ({
          label: wt(`kp.f_${name}`),
          value: filter[name],
          options: [['', wt('kp.all')], ...selects[name]],
          onChange: (value: string) => setFilter(now => ({ ...now, [name]: value })),
        }))}
        search={typed}
        onSearch={setTyped}
        placeholder={wt('kp.f_q_ph')}
      />
      <TrText aria-live="polite" style={WT.bodyB}>
        {wt('kp.vis_n', { n: numberText(shown.length), m: numberText(selection.size) })}
      </TrText>
      {can && (
        <Row style={{ marginVertical: 8 }}>
          <Button
            sm
            title={wt('kp.sel_vis')}
            disabled={!shown.length || isFinding}
            onPress={() => onSelect(new Set([...selection, ...shown.map(({ k }) => k)]))}
          />
        </Row>
      )}
      <LongRows rows={rows} draw={draw} />
      {shown.length > MOST && <TrText style={WT.note}>{wt('kp.more', { n: numberText(shown.length - MOST) })}</TrText>}
    </Panel>
  );
});
