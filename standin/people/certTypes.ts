import type { CertType } from '@/shared/forms/team/records';
import type { State } from '../state';
import { store } from '../store';
import { say, type Words } from '../words';

// certTypes(state)             the kinds of certificates, also those that users have added
// certTypesIn(state, lang)     the same in one language, as the app gets them
// certName(state, code, lang)
// addCertType(state, name, validity_months, hse)    gives its code

type More = {
  /** Safety verifies each of them. */
  hse?: boolean;
  /** No longer in use: nobody gets a new one. */
  off?: boolean;
};

type OwnType = Omit<CertType, 'name'> & More & { name: Words };

const TYPES: [code: string, months: number, ...name: Words][] = [
  ['welder', 36, 'EN ISO 9606-1 · 135 (MAG)', 'EN ISO 9606-1 · 135 (MAG)', 'EN ISO 9606-1 · 135 (MAG)'],
  ['bolting', 36, 'Ön gerilmeli cıvata bağlantısı', 'Vorgespannte Schraubverbindungen', 'Preloaded bolting'],
  ['mobile_crane', 12, 'Mobil vinç operatörü belgesi', 'Kranführerschein Mobilkran', 'Mobile crane licence'],
  ['slinger', 24, 'Sapancı belgesi', 'Anschläger', 'Slinger'],
  ['manitou', 24, 'Teleskopik yükleyici', 'Teleskopstapler', 'Telehandler'],
  ['forklift', 24, 'Forklift operatörü belgesi', 'Staplerschein', 'Forklift licence'],
  ['height', 24, 'Yüksekte çalışma', 'Arbeiten in der Höhe', 'Working at height'],
  ['first_aid', 24, 'İlk yardım', 'Ersthelfer', 'First aid'],
];

/** The quality department looks after these. */
const JOINING = ['welder', 'bolting'];

export const certTypes = store((): OwnType[] =>
  TYPES.map(([code, validity_months, ...name]) => ({ code, name, validity_months, hse: !JOINING.includes(code) })),
);

export const certTypesIn = (state: State, lang?: string): (CertType & More)[] =>
  certTypes(state).map(({ name, ...type }) => ({ ...type, name: say(lang, name) }));

export const certName = (state: State, code: string, lang?: string) =>
  certTypesIn(state, lang).find(type => type.code === code)?.name ?? code;

export function addCertType(state: State, name: Words, validity_months: number, hse = true) {
  const types = certTypes(state);
  let number = types.length + 1;
  while (types.some(({ code }) => code === `own_${number}`)) number++;
  const code = `own_${number}`;
  types.push({ code, name, validity_months, hse });
  return code;
}
