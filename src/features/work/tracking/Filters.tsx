import { useMemo } from 'react';
import { t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { FilterBar } from '@/kit/FilterBar';
import type { SteelBase } from '@/steel/model';
import { type Filter, placeOptions, type QuickFilter, stageOptions } from './filter';
import type { LocationMap } from './records';

type Props = {
  base: SteelBase;
  places: LocationMap['units'];
  filter: Filter;
  onChange: (change: Partial<Filter>) => void;
};

export function Filters({ base: { units, typeRows }, places, filter, onChange }: Props) {
  const stages = useMemo(() => stageOptions(units), [units]);
  const locations = useMemo(() => placeOptions(units, places), [units, places]);
  const { text, quick, stage, type, place } = filter;
  const selects = [
    { label: t('Aşama'), value: stage, options: stages, onChange: (next: string | null) => onChange({ stage: next }) },
    {
      label: t('İş türü'),
      value: type,
      options: [['', t('Tüm iş türleri')] as const, ...typeRows.map(({ key, name }): Option => [key, name])],
      onChange: (next: string) => onChange({ type: next }),
    },
    locations.length > 1 && {
      label: t('Konum'),
      value: place,
      options: locations,
      onChange: (next: Filter['place']) => onChange({ place: next }),
    },
  ];
  return (
    <FilterBar<QuickFilter>
      selects={selects.filter(select => !!select)}
      search={text}
      onSearch={typed => onChange({ text: typed })}
      placeholder={t('Poz, grup, profil, bölge ara..')}
      chipsLabel={t('Hızlı:')}
      chips={[
        ['today', t('Bugün çalışılacaklar')],
        ['ship', t('Atölyesi bitmiş, sevk bekleyen')],
        ['ncr', t("Açık NCR'li")],
        ['late', t('Gecikenler')],
      ]}
      chipValue={quick}
      onChip={pressed => onChange({ quick: pressed === quick ? '' : pressed })}
    />
  );
}
