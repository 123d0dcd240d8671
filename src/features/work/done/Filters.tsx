import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { FilterBar } from '@/kit/FilterBar';
import { SegTabs } from '@/kit/SegTabs';
import type { WorkUnit } from '@/steel/workRecords';
import { workZones } from '../units/model';
import { NO_FILTER, type QuickFilter, type WorkFilter } from '../units/rows';
import type { Setting } from './setting';
import { stageText } from './WorkGroupHead';

type Field = 'stage' | 'type' | 'zone' | 'pack';

type Props = {
  setting: Setting;
  units: readonly WorkUnit[];
  filter: WorkFilter;
  onChange: (change: Partial<WorkFilter>) => void;
};

export function Filters({ setting, units, filter, onChange }: Props) {
  const { stages, types, area } = setting;
  // They don't change with what is ticked off.
  const zones = useMemo(() => [...new Set(units.flatMap(workZones))].sort(), [setting]);
  const packs = useMemo(() => (area === 'site' ? packsOf(units) : []), [setting]);
  const select = (field: Field, label: string, all: string, options: Option[]) =>
    options.length
      ? [
          {
            label: wt(label),
            value: filter[field],
            options: [['', wt(all)] as const, ...options],
            onChange: (value: string) => onChange({ [field]: value }),
          },
        ]
      : [];
  const selects = [
    ...select(
      'stage',
      'hg.stage',
      'hg.all_stages',
      stages.map(stage => [stage.code, stageText(stage)]),
    ),
    ...select(
      'type',
      'hg.type',
      'hg.all_types',
      Object.entries(types).map(([key, { name }]) => [key, name]),
    ),
    ...select(
      'zone',
      'hg.zone',
      'hg.all_zones',
      zones.map(zone => [zone, zone]),
    ),
    ...select('pack', 'hg.pack', 'hg.all_packs', packs),
  ];
  return (
    <View style={styles.filters}>
      <FilterBar
        selects={selects}
        search={filter.q}
        onSearch={q => onChange({ q })}
        placeholder={wt('hg.search_part')}
        style={styles.bar}
      />
      <SegTabs<QuickFilter>
        full
        value={filter.quick}
        options={(['half', 'open', 'done'] as const).map(quick => [quick, wt(`hg.q_${quick}`)])}
        onChange={quick => onChange({ quick: quick === filter.quick ? '' : quick })}
      />
      {Object.values(filter).some(Boolean) && (
        <Button kind="ghost" icon="x" title={wt('common.clear_filters')} onPress={() => onChange(NO_FILTER)} />
      )}
    </View>
  );
}

/** The deliveries that have come, or are on their way. */
function packsOf(units: readonly WorkUnit[]): Option[] {
  const packs = new Map<string, string>();
  for (const { st, no } of units.flatMap(({ ship }) => ship.filter(place => place !== null))) {
    if (no && (st === 'site' || st === 'yolda')) packs.set(no, wt(st === 'site' ? 'hg.pack_recv' : 'hg.pack_way'));
  }
  return [...packs].map(([no, state]) => [no, dotted(no, state)]);
}

const styles = StyleSheet.create({ filters: { gap: 8 }, bar: { marginBottom: 0 } });
