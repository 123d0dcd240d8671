import { sum, toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import type { KpiTile } from '@/kit/KpiGrid';
import type { SteelBase } from '@/steel/model';
import { type PackListTotals, packTotals } from '@/steel/packing';
import type { PackList } from '@/steel/records';
import { isShipment } from './steps';

/** What the lists of a project hold; to be made once for a steel base. */
export function packFigures({ raw, units }: SteelBase) {
  const lists = raw.packlists ?? [];
  const totals = new Map(lists.map(list => [list.id, packTotals(raw, list.id)]));
  return {
    lists,
    totalsOf: ({ id }: PackList) => totals.get(id) as PackListTotals,
    /** Parts go to the coater and to the site: counted with both, more would be packed than there is. */
    packedKg: sum(lists.filter(isShipment), ({ id }) => totals.get(id)?.kg ?? 0),
    allKg: sum(units, ({ kg }) => toNumber(kg)),
  };
}

const tonnes = (kg: number) => numberText(kg / 1000, 2);

export function packTiles({ lists, packedKg, allKg }: ReturnType<typeof packFigures>): KpiTile[] {
  const delivered = lists.filter(({ status }) => status === 'teslim').length;
  const share = allKg > 0 && `${percentText((packedKg / allKg) * 100, 1)} / ${tonnes(allKg)} t`;
  return [
    {
      label: t('Paket sayısı'),
      main: [[numberText(lists.length)]],
      subs: [{ t: t('{n} teslim edildi', { n: delivered }) }],
    },
    { label: t('Paketlenen'), main: [[tonnes(packedKg), 't']], subs: [{ t: share || '' }] },
    { label: t('Kalan'), main: [[tonnes(Math.max(0, allKg - packedKg)), 't']], subs: [{ t: t('henüz paketlenmedi') }] },
  ];
}
