import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import type { PunchItem } from './records';

/** What can be said of an item. A chosen user goes before a typed name. */
type PunchForm = {
  descr: string;
  cat: string;
  trade: string;
  deadline: string;
  location: string;
  unit: string;
  responsible_id: number;
  responsible: string;
  photos: string[];
};

export const punchForm = (item?: PunchItem): PunchForm => ({
  descr: item?.descr ?? '',
  cat: item ? (item.cat ?? '') : 'B',
  trade: item?.trade ?? '',
  deadline: item?.deadline ?? '',
  location: item?.location ?? '',
  unit: item?.unit ?? '',
  responsible_id: toNumber(item?.responsible_id),
  responsible: toNumber(item?.responsible_id) ? '' : (item?.responsible ?? ''),
  photos: item?.photos ?? [],
});

const WHO = ['responsible_id', 'responsible'] as const;

/** Whoever changes the person responsible or his name decides on both: a colleague may have changed the other one. */
export function checkWho(latest: PunchForm, changes: Partial<PunchForm>, shown: PunchForm) {
  const isChanged = WHO.some(name => name in changes) && WHO.some(name => latest[name] !== shown[name]);
  if (isChanged) throw new Error(t('Bu arada başkası kaydetti'));
}

export const punchBody = (id: PunchItem['id'], form: PunchForm) => ({
  ...form,
  id,
  descr: form.descr.trim(),
  location: form.location.trim(),
  responsible: form.responsible_id ? '' : form.responsible.trim(),
});
