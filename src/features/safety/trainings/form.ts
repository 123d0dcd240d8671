import { toNumber } from '@/core/figures';
import { mergeAs } from '@/core/mergeAs';
import { mergePhotos as merge } from '@/shared/forms/mergePhotos';
import type { Preset } from '../host';
import type { Attendee, HseTraining } from '../records';
import type { SafetySet } from '../requests';
import { defaultCompany, defaultProject } from '../rules';

export type TrainingForm = {
  project_id: number;
  company: string;
  topic: string;
  title: string;
  cert_code: string;
  held_on: string;
  start_time: string;
  duration_min: number | '';
  trainer: string;
  area: string;
  location: string;
  content: string;
  /** Of the pool. */
  people: number[];
  /** One on each line: his name; his firm. */
  guests: string;
};

export const newTraining = (set: SafetySet, noProject: boolean, preset?: Preset): TrainingForm => ({
  project_id: preset?.project_id ?? defaultProject(set, noProject),
  company: defaultCompany(set),
  topic: 'general',
  title: '',
  cert_code: '',
  held_on: set.today,
  start_time: '',
  duration_min: 30,
  trainer: set.me,
  area: 'site',
  location: '',
  content: '',
  people: preset?.person_ids ?? [],
  guests: '',
});

const guestLine = ({ name, company }: Attendee) => (company ? `${name}; ${company}` : name);

const guestsOf = ({ people }: HseTraining) => people.filter(({ person_id }) => !person_id);

export const trainingForm = (training: HseTraining): TrainingForm => ({
  project_id: toNumber(training.project_id),
  company: training.company ?? '',
  topic: training.topic,
  title: training.title ?? '',
  cert_code: training.cert_code ?? '',
  held_on: training.held_on,
  start_time: training.start_time ?? '',
  duration_min: toNumber(training.duration_min),
  trainer: training.trainer,
  area: training.area,
  location: training.location ?? '',
  content: training.content ?? '',
  people: training.people.flatMap(({ person_id }) => person_id || []),
  guests: guestsOf(training).map(guestLine).join('\n'),
});

const linesOf = (text: string) =>
  text
    .split('\n')
    .map(line => line.trim())
    .filter(Boolean);

const partsOf = (line: string) => line.split(/[;,\t]/).map(part => part.trim());

/** A guest's line however it was typed: it is stored in its own way. */
const wordsOf = (line: string) => partsOf(line).join(' ');

/** A name and a firm may hold a comma themselves: a line that wasn't touched stands for the stored guest. */
export function guestsIn(text: string, stored?: HseTraining) {
  const known = new Map(stored && guestsOf(stored).map(guest => [guestLine(guest).trim(), guest]));
  return linesOf(text).map(line => {
    const guest = known.get(line);
    if (guest) return { name: guest.name, company: guest.company ?? '' };
    const [name = '', ...company] = partsOf(line);
    return { name, company: company.join(' ').trim() };
  });
}

/** What was added and removed counts for each person; nobody's change undoes another. */
export const MERGE = {
  people: ([before = []]: number[][], mine: number[], now: number[]) => ({
    value: merge(now.map(String), mine.map(String), before.map(String)).map(Number),
    isClash: false,
  }),
  guests([before = '']: string[], mine: string, now: string) {
    const lines = new Map(linesOf(`${mine}\n${now}`).map(line => [wordsOf(line), line]));
    const [latest = [], shown = [], opened = []] = [now, mine, before].map(text => linesOf(text).map(wordsOf));
    const left = merge(latest, shown, opened).map(words => lines.get(words));
    return { value: left.join('\n'), isClash: false };
  },
  duration_min: mergeAs<TrainingForm['duration_min']>(toNumber),
};

export function trainingBody(
  id: number,
  { people, guests, duration_min, ...form }: TrainingForm,
  stored?: HseTraining,
) {
  return {
    ...form,
    id,
    title: form.title.trim(),
    trainer: form.trainer.trim(),
    duration_min: toNumber(duration_min),
    person_ids: people,
    guests: guestsIn(guests, stored),
  };
}
