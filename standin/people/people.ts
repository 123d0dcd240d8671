import type { CertType } from '@/shared/forms/team/records';
import type { State } from '../state';
import { store } from '../store';
import { say, type Words } from '../words';
import { samplePeople } from './sample';

export const people = store(() => samplePeople());

/** Who can be booked in an area of a project. */
export const crewOf = (state: State, pid: number, area: 'shop' | 'site') =>
  people(state).filter(person => person.projects.includes(pid) && (person.area || area) === area);

/** The certificates that were asked for, as "weld_135-102". */
export const certRequests = store((): string[] => []);

type OwnType = Omit<CertType, 'name'> & { name: Words };

const CERT_TYPES: OwnType[] = [
  {
    code: 'weld_135',
    name: ['EN ISO 9606-1 · 135 (MAG)', 'EN ISO 9606-1 · 135 (MAG)', 'EN ISO 9606-1 · 135 (MAG)'],
    validity_months: 36,
  },
  { code: 'crane', name: ['Vinç operatörü belgesi', 'Kranführerschein', 'Crane licence'], validity_months: 12 },
  { code: 'height', name: ['Yüksekte çalışma', 'Arbeiten in der Höhe', 'Working at height'], validity_months: 24 },
  { code: 'first_aid', name: ['İlk yardım', 'Ersthelfer', 'First aid'], validity_months: 24 },
];

export const certTypes = store(() => structuredClone(CERT_TYPES));

/** As the app gets them. */
export const certTypesIn = (state: State, lang?: string): CertType[] =>
  certTypes(state).map(({ name, ...type }) => ({ ...type, name: say(lang, name) }));
