import { toNumber } from '@/core/figures';
import { HttpError, raw } from '@/core/server/request';
import { t } from '@/core/texts';
import type { SiteHref } from '@/shell/nav/records';
import type { StoredAcceptance } from './records';

/** In the order in which the platform's page takes the fields. */
export type Acceptance = {
  date: string;
  place: string;
  lang: string;
  ag: string;
  an: string;
  scope: string;
  parts: boolean;
  result: string;
  remarks: string;
};

export const acceptanceOf = (stored?: StoredAcceptance | null): Acceptance => ({
  date: stored?.date ?? '',
  place: stored?.place ?? '',
  lang: stored?.lang || 'de',
  ag: stored?.ag ?? '',
  an: stored?.an ?? '',
  scope: stored?.scope ?? '',
  parts: toNumber(stored?.parts) !== 0,
  result: stored?.result || 'rest',
  remarks: stored?.remarks ?? '',
});

/** The page takes a form, in which what is off is missing, and answers with itself instead of JSON. */
export async function storeAcceptance(pid: number, record: Acceptance) {
  const form = new FormData();
  for (const [name, value] of Object.entries(record)) {
    if (value !== false) form.append(name, value === true ? '1' : value);
  }
  const { ok, status: s, error } = await raw(`/abnahme.php?pid=${pid}`, form);
  if (ok && !error) return;
  throw new HttpError(error || t('Sunucu hatası (HTTP {s}) — biraz sonra tekrar deneyin.', { s }), s);
}

/** Longer addresses are refused by servers. */
const LONGEST = 6000;

/** The page that prints the record. One too long for an address is printed as it was stored. */
export function printHref(pid: number, values: Acceptance, isStored: boolean): SiteHref {
  const page = `/abnahme.php?pid=${pid}&lang=${values.lang}`;
  const whole = `${page}&ov=${encodeURIComponent(JSON.stringify({ ...values, parts: values.parts ? 1 : 0 }))}`;
  return isStored && whole.length > LONGEST ? page : whole;
}
