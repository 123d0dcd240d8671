import { stamp } from '../days';
import { tell } from '../notifications/deeds';
import type { Account, State } from '../state';
import { nextId, store } from '../store';
import { type NewNotice, type Notice, newNotice } from './records';
import { sampleNotices } from './sample';

// notices(state, pid)             what hinders the work on a project, the oldest first; 0 for what belongs to none
// openNotices(state, pid)         those that go on; `responsible` "intern" marks those that no client hears of
// unansweredNotices(state, pid)   those that went to the client and wait for his answer
// approvedOf(notice)              what the client pays for it, in euros
// labelOf(notice)                 "BA-04 · Kranstellfläche nicht frei"
// wordsOf(notice, lang)           { what, affected, measures }, as the letter in that language says them
// inWords(lang, what, affected)   the same two as fields of a notice
// isForClient(notice)             he is told of it; what we have caused ourselves stays among us
// addNotice(state, by, pid, { date_from, category, responsible, description, … })    numbers it; the project lead hears of it
//
// Change orders and extra work are in changeOrders.ts.

export const notices = store((_, pid: number): Notice[] => sampleNotices(pid));

export const CLIENT_SIDE = ['ag', 'predecessor', 'force'];

export const isForClient = ({ responsible, status }: Pick<Notice, 'responsible' | 'status'>) =>
  CLIENT_SIDE.includes(responsible) && status !== 'void';

export const openNotices = (state: State, pid: number) =>
  notices(state, pid).filter(({ status }) => status === 'open' || status === 'notified');

export const unansweredNotices = (state: State, pid: number) =>
  notices(state, pid).filter(
    ({ status, notice_sent_on, client_ok }) => status !== 'void' && notice_sent_on && ['', 'sent'].includes(client_ok),
  );

export const approvedOf = ({ client_ok, client_ok_eur, cost_eur }: Notice) =>
  client_ok === 'approved' ? (cost_eur ?? 0) : client_ok === 'partial' ? (client_ok_eur ?? 0) : 0;

/** What happened, what it affects, and what is done about it: a Turkish letter says what the register does. */
const PLACES = {
  tr: ['description', 'affected', 'measures_tr'],
  de: ['letter_desc', 'affected_de', 'letter_measures'],
  en: ['letter_en', 'affected_en', 'letter_measures_en'],
} as const;

const placesOf = (lang = 'tr') => PLACES[lang as keyof typeof PLACES] ?? PLACES.tr;

export function wordsOf(notice: Partial<Notice>, lang?: string) {
  const [what, affected, measures] = placesOf(lang);
  return {
    what: notice[what] || notice.description || '',
    affected: notice[affected] || notice.affected || '',
    measures: notice[measures] ?? '',
  };
}

export function inWords(lang: string | undefined, what: string, affected: string): Partial<Notice> {
  const [first, second] = placesOf(lang);
  return { [first]: what, [second]: affected };
}

const LONGEST_LABEL = 60;

export const labelOf = ({ no, description }: Notice) => `${no} · ${description.slice(0, LONGEST_LABEL)}`;

/** By this its notifications are taken back. */
export const newsOf = ({ id }: Notice, pid: number) => `hindrance ${pid} ${id}`;

export function addNotice(
  state: State,
  by: Account,
  pid: number,
  form: Omit<NewNotice, 'created_by_id' | 'created_at'>,
) {
  const all = notices(state, pid);
  const id = nextId(all);
  // Uploads of the diary have ids of their own.
  const photos = form.photos ?? form.photo_ids?.map(photo => `up-${photo - 100_000}`) ?? [];
  const notice = newNotice(id, { ...form, photos, created_by_id: by.id, created_at: stamp() });
  all.push(notice);
  // The letter to the client is his, and can't wait.
  tell(state, {
    by: by.name,
    posts: ['pm'],
    type: 'other',
    title: ['Engel bildirildi', 'Behinderung gemeldet', 'Hindrance reported'],
    body: labelOf(notice),
    pid,
    route: pid ? `/project_reports.php?pid=${pid}#hind/${notice.id}` : '/engel.php',
    of: newsOf(notice, pid),
  });
  return notice;
}
