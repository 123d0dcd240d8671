import type { Certificate } from '@/shared/forms/team/records';
import { addDays, today } from '../days';
import { HALL, PLAIN } from '../sample/projects';
import type { Person, Trade } from './records';

const TOWER = 12;
const BRIDGE = 3;

type Row = [id: number, name: string, trade: Trade, employer: Person['employer'], projects?: number[]];

const SHOP: Row[] = [
  [101, 'Hasan Yıldırım', 'welder', 'tavik_tr'],
  [102, 'Tobias Grünwald', 'welder', 'tavik_de'],
  [109, 'Sebastian Achleitner', 'fitter', 'tavik_de'],
  [110, 'Yusuf Ziya Karabulut', 'fitter', 'tavik_tr'],
  [111, 'Andreas Kirchberger', 'crane', 'tavik_de'],
  [112, 'Ömer Faruk Çetinkaya', 'welder', 'tavik_tr'],
  [113, 'Piotr Zieliński', 'painter', 'tavik_de'],
  [114, 'Gökhan Üstündağ', 'fitter', 'tavik_tr'],
  [115, 'Florian Moosbauer', 'fitter', 'tavik_de'],
  [116, 'Serkan Özdemir', 'welder', 'tavik_tr'],
  [117, 'Johannes Eichinger', 'painter', 'tavik_de'],
  [118, 'Barış Taşkıran', 'welder', 'tavik_tr', [TOWER, PLAIN]],
  [119, 'Uğur Demirhan', 'fitter', 'tavik_tr', [TOWER, PLAIN]],
  [124, 'Dieter Hallmann', 'fitter', 'tavik_de', [BRIDGE]],
  [125, 'Kadir Yavuz', 'welder', 'tavik_de', [BRIDGE]],
];

const SITE: Row[] = [
  [103, 'İbrahim Şahin', 'erector', 'tavik_tr'],
  [104, 'Lukas Hinterhuber', 'erector', 'tavik_de'],
  [105, 'Çağrı Gündoğdu', 'crane', 'tavik_tr'],
  [107, 'Radu Ionescu', 'erector', 'sub'],
  [108, 'Tomasz Wiśniewski', 'erector', 'sub'],
  [120, 'Murat Yeşilyurt', 'erector', 'tavik_tr'],
  [121, 'Stefan Oberhofer', 'erector', 'tavik_de'],
  [122, 'Volkan Aksoy', 'welder', 'tavik_tr'],
  [123, 'Matthias Zellner', 'erector', 'tavik_de'],
];

const BOTH: Row[] = [[106, 'Maximilian Freiherr von Wallenstein', 'surveyor', 'tavik_de']];

/** They have accounts, and aren't in a team yet. */
const USERS: Row[] = [
  [126, 'Mehmet Işık', 'erector', 'tavik_tr', []],
  [127, 'Jonas Reuter', 'fitter', 'tavik_de', []],
  [128, 'Emre Çağlayan', 'surveyor', 'tavik_tr', []],
];

const OFFICE = [128];

/** The certificate that goes with a trade. */
const OWN: Partial<Record<Trade, string>> = { welder: 'welder', crane: 'mobile_crane', erector: 'height' };

/** The days that a needed certificate still has, where something is wrong with it; null: there is none. */
const GAPS: Record<number, number | null> = { 102: null, 104: null, 105: 6, 107: -19 };

const CHECKED = { verified_at: '2026-03-14 09:20', verified_by: 'Selin Aydın' };

const welding = (): Certificate => ({
  cert_code: 'welder',
  cert_no: 'TR-9606-4471',
  issued_on: addDays(today(), -650),
  valid_until: addDays(today(), 445),
  note: '',
  ...CHECKED,
});

function certsOf(id: number, trade: Trade): Certificate[] {
  const code = OWN[trade];
  const days = id in GAPS ? GAPS[id] : 90 + 7 * (id - 100);
  // Some still wait for somebody to look at them.
  const verified = id % 5 === 3 ? {} : CHECKED;
  const own = code && days != null ? [{ cert_code: code, valid_until: addDays(today(), days), ...verified }] : [];
  return id === 121 ? [...own, { cert_code: 'first_aid', valid_until: addDays(today(), 400) }] : own;
}

const PLACES: Partial<Record<Person['employer'], string[]>> = {
  tavik_tr: ['Kayseri', 'Gebze', 'Bursa', 'Trabzon'],
  tavik_de: ['Regensburg', 'Straubing', 'Passau', 'Landshut'],
};

const two = (n: number) => String(n).padStart(2, '0');

/** Subcontractors haven't told when and where their people were born. */
function birthOf(id: number, employer: Person['employer']) {
  const places = PLACES[employer];
  return (
    places && {
      birth_date: `${1964 + ((id * 7) % 38)}-${two(1 + (id % 12))}-${two(1 + ((id * 5) % 28))}`,
      birth_place: places[id % places.length],
    }
  );
}

export const samplePeople = (): Person[] =>
  [
    { area: 'shop' as const, rows: SHOP },
    { area: 'site' as const, rows: SITE },
    { area: '' as const, rows: [...BOTH, ...USERS] },
  ].flatMap(({ area, rows }) =>
    rows.map(([person_id, name, trade, employer, projects = [HALL, BRIDGE]]) => ({
      person_id,
      worker_id: `w${person_id}`,
      name,
      trade,
      employer,
      employer_name: employer === 'sub' ? 'Donau Montagebau GmbH & Co. KG' : undefined,
      office: OFFICE.includes(person_id),
      ...birthOf(person_id, employer),
      teams: projects.map(pid => ({ pid, area })),
      certs: person_id === 101 ? [welding()] : certsOf(person_id, trade),
    })),
  );
