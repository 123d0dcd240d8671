import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { ClaimsData, Obstruction, Responsible } from '../model/records';

export const CLIENT_SIDE: Responsible[] = ['ag', 'predecessor', 'force'];

export const isClient = ({ client_side }: Pick<ClaimsData, 'client_side'>, responsible: Responsible) =>
  (client_side ?? CLIENT_SIDE).includes(responsible);

const CATEGORIES = [
  'plans',
  'predecessor',
  'pred_defect',
  'material',
  'equipment',
  'weather',
  'client_change',
  'access',
  'other',
];

export function categoriesOf({ cat3 }: Pick<ClaimsData, 'cat3'>) {
  const own = Object.keys(cat3?.tr ?? {});
  return own.length ? own : CATEGORIES;
}

export const categoryText = ({ category, category_other }: Pick<Obstruction, 'category' | 'category_other'>) =>
  (category === 'other' && category_other) || wt(`cl.cat.${category}`);

/** Working days, with a decimal where they have one. */
export const daysText = (days: unknown) =>
  days === null || days === undefined || days === '' ? '—' : numberText(days, toNumber(days) % 1 ? 1 : 0);

/** The server writes its history in words of its own. */
export const logText = (text: string) =>
  text
    .replace(/\b(draft|sent|approved|partial|rejected)\b/g, word => wt(`cl.st.${word}`))
    .replace(/\b(open|notified|ended)\b/g, word => wt(`cl.hs.${word}`))
    .replace(/(^|· )Anzeige /g, (_, before) => `${before}${wt('cl.hf.notice')} `)
    .replace(/(^|· )AG /g, (_, before) => `${before}${wt('cl.hf.ack')} `)
    .replace(/(^|· )Ende /g, (_, before) => `${before}${wt('cl.hf.ended')} `)
    .replace(/(\d+(?:\.\d+)?) AT\b/g, (_, days) => wt('eg.days', { n: daysText(days) }))
    .replace(/— AT\b/g, '—')
    .replace(/\d{4}-\d\d-\d\d/g, fmtD);

export function addressBlock({ recipients, project }: Pick<ClaimsData, 'recipients' | 'project'>, contact = '') {
  const { company, country } = recipients ?? {};
  const [address, city] = [recipients?.address?.trim() ?? '', recipients?.city?.trim() ?? ''];
  const isInAddress = foldTr(address).includes(foldTr(city));
  return [company || project.client, contact, address, !isInAddress && city, country].filter(Boolean).join('\n');
}
