import { toNumber } from '@/core/figures';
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

/** The latest record with what the user has changed. Whoever changes the person responsible or his name decides on both. */
export function withChanges(latest: PunchForm, changes: Partial<PunchForm>, shown: PunchForm): PunchForm {
  const { responsible_id, responsible } = shown;
  const isOther = 'responsible_id' in changes || 'responsible' in changes;
  return {
    ...latest,
    ...changes,
    ...(isOther && { responsible_id, responsible }),
  };
}

export const punchBody = (id: PunchItem['id'], form: PunchForm) => ({
  ...form,
  id,
  descr: form.descr.trim(),
  location: form.location.trim(),
  responsible: form.responsible_id ? '' : form.responsible.trim(),
});
