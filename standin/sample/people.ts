import type { Certificate } from '@/shared/forms/team/records';

/** People on the sample's projects: workers of both companies and of a subcontractor. */
export type Person = {
  person_id: number;
  name: string;
  trade_name: string;
  /** Empty for both. */
  area: '' | 'shop' | 'site';
  employer: 'tavik_de' | 'tavik_tr' | 'sub';
  employer_name?: string;
  certs: Certificate[];
};

export const CERT_TYPES = [
  { code: 'weld_135', name: 'EN ISO 9606-1 · 135 (MAG)', validity_months: 36 },
  { code: 'crane', name: 'Kranführer', validity_months: 12 },
  { code: 'height', name: 'Yüksekte çalışma', validity_months: 24 },
  { code: 'first_aid', name: 'Ersthelfer', validity_months: 24 },
];

const SUB = 'Donau Montagebau GmbH & Co. KG';

export const PEOPLE: Person[] = [
  {
    person_id: 101,
    name: 'Hasan Yıldırım',
    trade_name: 'Kaynakçı',
    area: 'shop',
    employer: 'tavik_tr',
    certs: [
      {
        cert_code: 'weld_135',
        cert_no: 'TR-9606-4471',
        issued_on: '2029-03-12',
        valid_until: '2032-03-11',
        note: '',
        verified_at: '2029-03-14 09:20',
      },
    ],
  },
  { person_id: 102, name: 'Tobias Grünwald', trade_name: 'Schweißer', area: 'shop', employer: 'tavik_de', certs: [] },
  { person_id: 103, name: 'İbrahim Şahin', trade_name: 'Montajcı', area: 'site', employer: 'tavik_tr', certs: [] },
  { person_id: 104, name: 'Lukas Hinterhuber', trade_name: 'Monteur', area: 'site', employer: 'tavik_de', certs: [] },
  {
    person_id: 105,
    name: 'Çağrı Gündoğdu',
    trade_name: 'Vinç operatörü',
    area: 'site',
    employer: 'tavik_tr',
    certs: [],
  },
  {
    person_id: 106,
    name: 'Maximilian Freiherr von Wallenstein',
    trade_name: 'Vermesser',
    area: '',
    employer: 'tavik_de',
    certs: [],
  },
  {
    person_id: 107,
    name: 'Radu Ionescu',
    trade_name: 'Monteur',
    area: 'site',
    employer: 'sub',
    employer_name: SUB,
    certs: [],
  },
  {
    person_id: 108,
    name: 'Tomasz Wiśniewski',
    trade_name: 'Monteur',
    area: 'site',
    employer: 'sub',
    employer_name: SUB,
    certs: [],
  },
];
