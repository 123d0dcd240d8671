import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { foldTr } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import type { Option } from '@/kit/choices';
import {
  HSE_COMPANY_LABEL,
  HSE_PERSON_KINDS,
  type HseAction,
  type HseIncident,
  type HseListReply,
  type HseTraining,
} from './records';
import type { SafetySet } from './requests';

export type Filters = {
  /** Only records of the company itself. */
  noProject: boolean;
  /** Null until the user has chosen; empty for all. */
  company: string | null;
  kind: string;
  status: string;
  topic: string;
  search: string;
};

export const NO_FILTERS: Filters = { noProject: false, company: null, kind: '', status: '', topic: '', search: '' };

/** Also what the other companies have, whichever is the viewer's. */
export const ALL_RECORDS: Filters = { ...NO_FILTERS, company: '' };

export const isOpen = ({ status }: Pick<HseIncident, 'status'>) => status !== 'closed';

/** As long as nobody has chosen, the company's page shows the viewer's own. */
export function companyOf({ company }: Filters, { view, my_company }: SafetySet): string {
  if (company !== null) return company;
  return !view.pid && (my_company === 'tavik_tr' || my_company === 'tavik_de') ? my_company : '';
}

/** A record with what a search looks through, put together once for each reply. */
type Searchable<T> = { record: T; text: string };

const searchable = <T>(records: readonly T[], words: (record: T) => unknown[]): Searchable<T>[] =>
  records.map(record => ({ record, text: foldTr(words(record).filter(Boolean).join(' ')) }));

export const searchableIncidents = (incidents: readonly HseIncident[]) =>
  searchable(incidents, ({ code, person_name, description, location, project, kind }) => [
    code,
    person_name,
    description,
    location,
    project,
    wt(`hse.kind.${kind}`),
  ]);

export const searchableTrainings = (trainings: readonly HseTraining[]) =>
  searchable(trainings, ({ code, title, trainer, project, content, topic, people }) => [
    code,
    title,
    trainer,
    project,
    content,
    wt(`hse.topic.${topic}`),
    ...people.map(({ name }) => name),
  ]);

export function filterIncidents(
  incidents: readonly Searchable<HseIncident>[],
  { noProject, kind, status, search }: Filters,
  company: string,
) {
  const wanted = foldTr(search.trim());
  return incidents
    .filter(({ record, text }) => {
      const isOwn = !company || !record.company || record.company === company || record.company === 'joint';
      const isAsked = !status || (status === 'late' ? toNumber(record.late_actions) > 0 : record.status === status);
      return (
        isOwn &&
        isAsked &&
        !(noProject && record.project_id) &&
        (!kind || record.kind === kind) &&
        text.includes(wanted)
      );
    })
    .map(({ record }) => record);
}

export function filterTrainings(trainings: readonly Searchable<HseTraining>[], { noProject, topic, search }: Filters) {
  const wanted = foldTr(search.trim());
  return trainings
    .filter(
      ({ record, text }) =>
        !(noProject && record.project_id) && (!topic || record.topic === topic) && text.includes(wanted),
    )
    .map(({ record }) => record);
}

/** The date with the time, where that is known. */
export const whenText = (date: string, time?: string | null) =>
  time && time !== '00:00' ? `${fmtD(date)} ${time}` : fmtD(date);

export const placeText = ({ area, location }: Pick<HseIncident, 'area' | 'location'>) =>
  dotted(area && wt(`hse.area.${area}`), location);

/** The project, or that there is none and whose record it is. */
export const projectText = ({
  project_id,
  project,
  company,
}: Pick<HseIncident, 'project_id' | 'project' | 'company'>) =>
  project_id ? (project ?? '') : dotted(wt('hse.no_project'), HSE_COMPANY_LABEL[company ?? '']);

export function durationText(minutes?: number | null): string {
  if (!toNumber(minutes)) return '—';
  if (toNumber(minutes) < 60) return `${minutes} ${wt('hse.u_min')}`;
  return `${numberText(toNumber(minutes) / 60, toNumber(minutes) % 60 ? 1 : 0)} ${wt('hse.u_h')}`;
}

export const isLate = ({ done, due_on }: HseAction, today: string) => !done && !!due_on && due_on < today;

export const concernsPerson = (kind: string) => HSE_PERSON_KINDS.includes(kind);

export const COMPANY_OPTIONS: Option[] = ['tavik_tr', 'tavik_de'].map(code => [code, HSE_COMPANY_LABEL[code] ?? '']);

/** Where a new record belongs unless the user says otherwise. */
export function defaultProject({ view, projects, can_write_general }: SafetySet, noProject: boolean): number {
  if (view.pid) return view.pid;
  const writable = projects.filter(({ can_write }) => can_write);
  if (writable.some(({ id }) => id === view.scope)) return view.scope;
  if (noProject && can_write_general) return 0;
  return (writable.find(({ phase }) => phase !== 'tamamlandi') ?? writable[0])?.id ?? 0;
}

export const defaultCompany = ({ my_company }: HseListReply) => (my_company === 'tavik_de' ? 'tavik_de' : 'tavik_tr');

/** The projects that a form offers; `stored` is what an edited record has. */
export function projectOptions(
  { view, projects, can_write_general }: SafetySet,
  stored?: number | null,
): Option<number>[] {
  if (view.pid) return projects.filter(({ id }) => id === view.pid).map(({ id, label }) => [id, label]);
  const none: Option<number>[] = can_write_general || stored === 0 ? [[0, wt('hse.f_proj_none')]] : [];
  return [
    ...none,
    ...projects.filter(({ can_write }) => can_write).map(({ id, label }): Option<number> => [id, label]),
  ];
}
