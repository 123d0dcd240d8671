import { useMemo } from 'react';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { FilterBar } from '@/kit/FilterBar';
import { half, Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { stageName } from './form';
import type { StagePartList } from './records';
import { ALL, type PartFilter, partFilter, valuesOf } from './rules';
import type { PartChoice } from './usePartChoice';

type Props = { list: StagePartList; choice: PartChoice; typeNames: ReadonlyMap<string, string> };

export function PartFilters({ list: { parts, stages }, choice, typeNames }: Props) {
  const { filter, setFilter, known } = choice;
  const { q, st } = filter;
  const texts = (['from', 'to', 'prof'] as const).filter(key => filter[key]);
  const values = useMemo(
    () => ({
      zone: valuesOf(parts, 'zone'),
      asm: valuesOf(parts, 'assembly'),
      type: valuesOf(parts, 'type'),
      hasProfiles: parts.some(({ profile }) => profile),
    }),
    [parts],
  );

  const others = (['zone', 'asm', 'type'] as const)
    // One zone among parts that have none is a choice too.
    .filter(key => values[key].length > (key === 'zone' ? 0 : 1))
    .map(key => ({
      placeholder: wt(`asm.p_c_${key}`),
      value: filter[key],
      options: [
        [ALL, wt(`asm.p_${key}_all`)] as const,
        ...values[key].map((value): Option => [value, (key === 'type' && typeNames.get(value)) || value]),
      ],
      onChange: (value: string) => setFilter({ [key]: value }),
    }));
  const text = (key: 'from' | 'to' | 'prof') => (
    <TextField
      label={wt(`asm.p_${key}`)}
      autoCorrect={false}
      autoCapitalize="characters"
      value={filter[key]}
      onChangeText={value => setFilter({ [key]: value } as Partial<PartFilter>)}
      style={half}
    />
  );

  return (
    <>
      <FilterBar
        style={{ marginBottom: 0 }}
        search={q}
        onSearch={value => setFilter({ q: value })}
        placeholder={wt('asm.p_search')}
        selects={[
          {
            placeholder: wt('asm.p_c_stage'),
            value: st,
            options: [
              [ALL, wt('asm.p_st_all')],
              ['', wt('asm.p_st_none')],
              ...stages.map((stage): Option => [stage.code, stageName(stage)]),
              ...(st && st !== ALL && !known.has(st) ? [[st, st] as const] : []),
            ],
            onChange: (value: string) => setFilter({ st: value }),
          },
          ...others,
        ]}
        others={texts.length}
      >
        <Row>
          {text('from')}
          {text('to')}
          {values.hasProfiles && text('prof')}
        </Row>
      </FilterBar>
      {!isSame(filter, partFilter()) && (
        <Row>
          <Button sm kind="ghost" icon="x" title={wt('asm.p_clear')} onPress={() => setFilter(partFilter())} />
        </Row>
      )}
    </>
  );
}
