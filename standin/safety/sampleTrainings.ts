import { addDays, today } from '../days';
import { personWith } from '../people/people';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import { COMPANIES } from '../users/companies';
import type { Training } from './records';

const AYSE = 'Ayşe Gülşen Karaosmanoğlu-Öztürk';

const SITE = [103, 104, 105, 106, 107, 120, 121, 122];
const SHOP = [101, 102, 109, 110, 111, 112, 113, 114, 115, 116, 117, 118, 124, 125];

type Row = Pick<Training, 'topic'> & Partial<Omit<Training, 'people'>> & { day: number; who?: number[] };

const ROWS: Row[] = [
  { day: -410, topic: 'general', project_id: 3, company: 'tavik_de', who: [124, 125], duration_min: 60 },
  {
    day: -120,
    topic: 'general',
    who: SITE,
    start_time: '07:00',
    duration_min: 90,
    content: 'Baustellenordnung, Fluchtwege, Erste Hilfe, Kranbereiche, Meldewege.',
  },
  { day: -112, topic: 'general', project_id: 0, company: 'joint', area: 'shop', who: SHOP, duration_min: 60 },
  {
    day: -85,
    topic: 'lifting',
    title: 'Sapancılara ek eğitim: yönlendirme halatları',
    who: [103, 105, 120],
    duration_min: 120,
    content: 'İşaretler, yönlendirme halatı, yükün altında durmama.',
  },
  { day: -38, topic: 'ppe', project_id: 12, company: 'tavik_tr', area: 'shop', who: [118, 119], duration_min: 45 },
  { day: -9, topic: 'height', who: SITE.slice(0, 6), start_time: '06:45', duration_min: 30, location: 'Container 2' },
  { day: -1, topic: 'hotwork', who: [122], duration_min: 20 },
  {
    day: 6,
    topic: 'height',
    title: 'Arbeiten in der Höhe mit Rettungsübung',
    trainer: 'TÜV-Akademie Regensburg, Hr. Dr. Aschenbrenner',
    start_time: '08:00',
    duration_min: 480,
    who: [104, 107, 121, 123],
    cert_code: 'height',
    status: 'planned',
  },
];

export const sampleTrainings = (state: State): Training[] => {
  const counts: Record<string, number> = {};
  return ROWS.map(({ day, who = [], ...row }, i) => {
    const held_on = addDays(today(), day);
    const year = held_on.slice(2, 4);
    counts[year] = (counts[year] ?? 0) + 1;
    return {
      id: i + 1,
      code: `U-${year}-${String(counts[year]).padStart(3, '0')}`,
      project_id: HALL,
      company: 'tavik_de',
      held_on,
      trainer: AYSE,
      area: 'site',
      status: 'held',
      created_by: AYSE,
      created_at: `${addDays(today(), Math.min(day, -2))} 12:10`,
      ...row,
      people: [
        ...who.map(id => attendee(state, id)),
        ...(day === -9 ? [{ name: 'Yılmaz, Ahmet', company: 'Müller, Schmidt GmbH' }] : []),
      ],
    };
  });
};

/** Somebody of the pool as a training names him, for as long as it is kept. */
export function attendee(state: State, id: number) {
  const { name = '', employer = 'sub', employer_name } = personWith(state, id) ?? {};
  return { person_id: id, name, company: employer_name ?? COMPANIES[employer] };
}
