import { lang, type Params } from '@/core/texts';
import { common } from '../../../../standin/texts/common';
import { people } from '../../../../standin/texts/people';
import { team } from '../../../../standin/texts/team';

const TEXTS = { ...common, ...people, ...team };

/** The server's texts without a server. */
export function T(key: string, params: Params = {}) {
  const [tr, de, en] = TEXTS[key] ?? [key, key, key];
  return { tr, de, en }[lang()].replace(/\{(\w+)\}/g, (_, name) => String(params[name]));
}

export const CERT_TYPES = [{ code: 'weld_135', name: 'EN ISO 9606-1 · 135 (MAG)', validity_months: 36 }];

export const WELDER = {
  person_id: 101,
  name: 'Maximilian Freiherr von Wallenstein',
  certs: [
    {
      cert_code: 'weld_135',
      cert_no: 'TR-9606-4471',
      issued_on: '2029-03-12',
      valid_until: '2032-03-11',
      file_id: 1,
    },
  ],
};
