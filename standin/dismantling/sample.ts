import type { DismantlingRow } from '@/features/dismantling/records';
import { today, workday } from '../days';
import { HALL, PLAIN } from '../sample/projects';

type Known = Pick<DismantlingRow, 'd' | 'profile' | 'qty'> & Partial<DismantlingRow> & { picture?: string };

const CHECKED = { by: 'Markus Brandstätter', at: `${workday(today(), -13)} 08:20:00` };

/** The old canopy: 420 kg on the first day, 510 kg on the second. */
const canopy = (first = workday(today(), -15), second = workday(today(), -14)): Known[] => [
  { d: first, profile: 'HEB 160', len: 3000, qty: 2, picture: 'tr-5001', note: 'Stützen, am Fuß abgebrannt.' },
  { d: first, profile: 'upn140', len: 4500, qty: 2 },
  { d: first, profile: 'Regenrinne', qty: 1, kg: 20.4, manual: true, checked: CHECKED },
  { d: second, pos: 'V-7', profile: 'IPE-200', len: 5000, qty: 3, picture: 'lo-5002' },
  { d: second, profile: 'RO 60,3x4', len: 3000, qty: 4 },
  { d: second, profile: 'Trapezblech 35/207', qty: 9, kg: 107.4, manual: true, note: 'Auf der Kranwaage gewogen.' },
  { d: second, profile: 'IPE 160', qty: 1 },
];

// Written in a hurry, and twice the same. The database gives decimals as text.
const gate = (): Known[] => [
  { d: workday(today(), -1), profile: 'heb 140', len: '2400.00', qty: '2' },
  { d: workday(today(), -1), profile: 'heb 140', len: '2400.00', qty: '2' },
  { d: today(), pos: 'tor', profile: 'altes Tor', len: null, qty: '1', note: null, by: null, at: null },
  { d: today(), profile: 'Bl. 10x200', len: '850.00', qty: '6' },
];

export const sampleEntries = (pid: number) => (pid === HALL ? canopy() : pid === PLAIN ? gate() : []);
