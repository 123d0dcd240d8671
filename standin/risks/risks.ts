import { addDays, stamp, today } from '../days';
import { HALL } from '../sample/projects';
import type { Account, State } from '../state';
import { nextId, store } from '../store';

// risks(state, pid)                  the register of a project, the oldest first
// openRisks(state, pid)              how many are red and yellow, without those that are closed
// addRisk(state, by, pid, form)      numbers it
// changeRisk(risk, fields)           remembers since when it is closed

export type StoredRisk = {
  id: number;
  no: string;
  title: string;
  cat: string;
  prob: number;
  impact: number;
  status: 'open' | 'watch' | 'closed';
  owner_id: number;
  review_on: string;
  measure: string;
  source: string;
  link_kind?: string;
  link_id?: string | number;
  link_label?: string;
  /** The template that it was made from. */
  template?: string;
  created_by: string;
  created_at: string;
  /** Empty while it isn't. */
  closed_at?: string;
};

type Row = [title: string, cat: string, prob: number, impact: number, owner: number, review: number, measure?: string];

const ROWS: Row[] = [
  [
    'Kranstandort auf der Bahnseite trägt nach Regen nicht',
    'hse',
    4,
    5,
    2,
    -2,
    'Baggermatten vorhalten, Gutachten anfordern.',
  ],
  ['Gitterroste kommen nach dem Termin der Bühnen', 'material', 3, 4, 11, 9],
  ['Ankerpläne des Rohbauers sind nicht freigegeben', 'plan', 4, 3, 2, 4],
  ['Beschichter hat im Winter keine freie Halle', 'sub', 2, 4, 7, 20],
  ['Nachtarbeit an der Bahnseite wird nicht genehmigt', 'client', 2, 3, 3, 30],
];

export const risks = store((_, pid: number): StoredRisk[] =>
  (pid === HALL ? ROWS : []).map(([title, cat, prob, impact, owner_id, review, measure = ''], i) => ({
    id: i + 1,
    no: `R-${String(i + 1).padStart(2, '0')}`,
    title,
    cat,
    prob,
    impact,
    owner_id,
    measure,
    status: i === 3 ? 'watch' : 'open',
    review_on: addDays(today(), review),
    source: i ? 'manual' : 'meeting',
    ...(!i && { link_kind: 'meeting', link_id: 4, link_label: 'B-04' }),
    created_by: 'Markus Brandstätter',
    created_at: `${addDays(today(), -30 + i)} 11:00`,
  })),
);

export const scoreOf = ({ prob, impact }: Pick<StoredRisk, 'prob' | 'impact'>) => prob * impact;

export const levelOf = (risk: Pick<StoredRisk, 'prob' | 'impact'>) =>
  scoreOf(risk) >= 15 ? 'red' : scoreOf(risk) >= 8 ? 'yellow' : 'green';

export function openRisks(state: State, pid: number) {
  const open = risks(state, pid).filter(({ status }) => status !== 'closed');
  const count = (level: string) => open.filter(risk => levelOf(risk) === level).length;
  return { red: count('red'), yellow: count('yellow') };
}

type NewRisk = Pick<StoredRisk, 'title' | 'cat' | 'prob' | 'impact'> & Partial<StoredRisk>;

export function addRisk(state: State, by: Account, pid: number, form: NewRisk) {
  const all = risks(state, pid);
  const id = nextId(all);
  const risk: StoredRisk = {
    status: 'open',
    owner_id: 0,
    review_on: '',
    measure: '',
    source: 'manual',
    ...form,
    id,
    no: `R-${String(id).padStart(2, '0')}`,
    created_by: by.name,
    created_at: stamp(),
  };
  all.push(risk);
  return risk;
}

export function changeRisk(risk: StoredRisk, fields: Partial<StoredRisk>) {
  const wasClosed = risk.status === 'closed';
  Object.assign(risk, fields);
  if (risk.status !== 'closed') risk.closed_at = '';
  else if (!wasClosed) risk.closed_at = stamp();
}
