import { api } from '@/core/server/client';
import { photoUrl } from '@/core/server/site';
import type { Attachment } from '@/shared/forms/attachments';
import { postFiles } from '@/shared/forms/postFiles';
import type { SiteHref } from '@/shell/nav/records';
import { type HseListReply, readHseList } from './records';

/** Which records are loaded. */
export type View = {
  /** The project that the page is about; 0 for the company's page. */
  pid: number;
  /** The one chosen there; 0 for all. */
  scope: number;
  /** 0: the server chooses. */
  year: number;
};

export type SafetySet = HseListReply & {
  view: View;
  /** By how many milliseconds the server's clock is ahead of the phone's. */
  ahead: number;
};

/** Day and time at the server, also on a page that has stood open overnight. */
export function serverNow({ today, now, ahead }: SafetySet) {
  if (Number.isNaN(ahead)) return { date: today, time: now };
  const moment = new Date(Date.now() + ahead).toISOString();
  return { date: moment.slice(0, 10), time: moment.slice(11, 16) };
}

/** Where a record stands: a reply holds one year, and one project if one is chosen. */
export const viewOf = ({ view }: SafetySet, of: { date: string; project_id: number }): View => ({
  ...view,
  year: Number(of.date.slice(0, 4)),
  scope: view.scope && of.project_id,
});

export const isShownIn = ({ view, year }: SafetySet, there: View) => there.year === year && there.scope === view.scope;

/** For a new record: how to ask for those of its year and project, unless the page shows them. */
export function elsewhere(set: SafetySet, of: { date: string; project_id: number }) {
  const there = viewOf(set, of);
  return isShownIn(set, there) ? undefined : () => askSafety(there, 'list');
}

const safetyPath = (action: string, { pid, scope, year }: View) =>
  `/api/hse.php?a=${action}${pid ? `&pid=${pid}` : scope ? `&scope=${scope}` : ''}${year ? `&year=${year}` : ''}`;

function setOf(reply: unknown, view: View): SafetySet {
  const list = readHseList(reply);
  return { ...list, view, ahead: Date.parse(`${list.today}T${list.now}Z`) - Date.now() };
}

/** With a body it is a change; either way all records of the view come back. */
export const askSafety = async (view: View, action: string, body?: object) =>
  setOf(await api(safetyPath(action, view), body), view);

type Files = { id: number; files: readonly Attachment[]; part?: string; type?: string };

export const sendFiles = async (view: View, action: string, { id, files, ...options }: Files) =>
  setOf(await postFiles(`${safetyPath(action, view)}&id=${id}`, {}, files, options), view);

export type Kind = 'incident' | 'training';

export const has = ({ incidents, trainings }: SafetySet, kind: Kind, id: number) =>
  (kind === 'incident' ? incidents : trainings).some(record => record.id === id);

/** The records of the year that holds this one by now, whichever year is shown; undefined when it is gone. */
export async function findRecord(shown: SafetySet, kind: Kind, id: number): Promise<SafetySet | undefined> {
  if (has(shown, kind, id)) return shown;
  const { view, year: shownYear, years } = shown;
  for (const year of years.filter(each => view.scope || each !== shownYear)) {
    const set = await askSafety({ ...view, scope: 0, year }, 'list');
    if (has(set, kind, id)) return set;
  }
}

export const incidentPhoto = (id: number, file: string) =>
  photoUrl(`/api/hse.php?a=photo&id=${id}&f=${encodeURIComponent(file)}`);

/** A page of the platform, to be printed. */
export const paperHref = ({ pid }: View, query: string): SiteHref => `/hse.php?${pid ? `pid=${pid}&` : ''}${query}`;
