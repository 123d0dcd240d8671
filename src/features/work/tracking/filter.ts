import { sortNatural } from '@/core/order';
import { t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { fold } from '@/steel/names';
import type { TrackingUnit } from '@/steel/units';
import type { ShippingState } from '@/steel/workRecords';
import { FINISHED_PCT } from '@/steel/workSteps';
import type { LocationMap, OpenItemsMap } from './records';

export type QuickFilter = 'today' | 'ship' | 'ncr' | 'late' | '';

/** What is empty lets all parts through; a stage of null is that of parts without one. */
export type Filter = {
  text: string;
  quick: QuickFilter;
  stage: string | null;
  type: string;
  place: ShippingState | '';
};

export const NO_FILTER: Filter = { text: '', quick: '', stage: '', type: '', place: '' };

/** What is known of the parts elsewhere. */
export type Around = { open: OpenItemsMap['units']; places: LocationMap['units']; today: string };

const QUICK: Record<QuickFilter, (unit: TrackingUnit, around: Around) => boolean> = {
  today: ({ done, pstart, pend }, { today }) => !done && !!pstart && pstart <= today && (!pend || pend >= today),
  ship: ({ ph }) => (ph.imalat ?? 0) >= FINISHED_PCT && (ph.saha ?? 0) <= 0.5,
  ncr: ({ key }, { open }) => !!open[key]?.ncr.length,
  late: ({ late }) => late,
  '': () => true,
};

export function listed(units: readonly TrackingUnit[], filter: Filter, around: Around): TrackingUnit[] {
  const { quick, stage, type, place } = filter;
  const text = fold(filter.text);
  return units.filter(
    unit =>
      (!text || unit.hay.includes(text)) &&
      (stage === '' || unit.stage === (stage ?? '')) &&
      (!type || unit.type_key === type) &&
      (!place || (around.places[unit.key]?.[place] ?? 0) > 0) &&
      QUICK[quick](unit, around),
  );
}

export const stageTitle = (stage: string) => (stage ? t('Aşama {n}', { n: stage }) : t('Aşamasız'));

/** The stages of the parts in their natural order; none comes last. */
export function stagesOf(units: readonly TrackingUnit[]): string[] {
  const stages = new Set(units.map(({ stage }) => stage));
  const hasNone = stages.delete('');
  return [...sortNatural([...stages], stage => stage), ...(hasNone ? [''] : [])];
}

export const stageOptions = (units: readonly TrackingUnit[]): Option<string | null>[] => [
  ['', t('Tüm aşamalar')],
  ...stagesOf(units).map((stage): Option<string | null> => [stage || null, stageTitle(stage)]),
];

const PLACES: [ShippingState, () => string][] = [
  ['shop', () => t('Atölyede')],
  ['plan', () => t('Sevkiyat planında')],
  ['pk', () => t('Pakette')],
  ['yolda', () => t('Yolda')],
  ['miss', () => t('Sevkiyatta eksik')],
  ['site', () => t('Şantiyede')],
];

/** The places where there are parts, with their number. */
export function placeOptions(units: readonly TrackingUnit[], places: LocationMap['units']): Option[] {
  const counted = PLACES.map(([place, name]) => {
    const n = units.filter(({ key }) => (places[key]?.[place] ?? 0) > 0).length;
    return { n, option: [place, `${name()} (${n})`] as const };
  });
  return [['', t('Konum: hepsi')], ...counted.flatMap(({ n, option }) => (n ? [option] : []))];
}
