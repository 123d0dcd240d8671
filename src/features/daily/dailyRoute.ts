import { isDay } from '@/core/dates';
import type { MenuEntry, SiteHref } from '@/shell/nav/records';
import type { Area } from '@/steel/records';
import type { DayKey } from './day/request';

/** The tabs, named as links write them into the hash. */
export type View = 'gun' | 'hafta' | 'ozet' | 'elle';

type Params = Partial<Record<'hash' | 'date' | 'area' | 'site' | 'part' | 'kind', string>>;

const isArea = (text?: string): text is Area => text === 'shop' || text === 'site';

/** The hash may name a view, a date, an area, a company and extra work, as in "/kayit/2030-05-03/site". It goes first. */
function named({ hash = '', ...params }: Params) {
  const [view = '', date, area, company = '', ...sub] = hash.replace(/^\//, '').split('/');
  return {
    view,
    date: [date, params.date].find(isDay),
    area: [area, params.area].find(isArea),
    site: /^tavik_(tr|de)$/.test(company) ? company : params.site,
    sub: sub.join('/'),
  };
}

/** Whether the project has a timesheet: then its menu leads there. */
export const hasPuantaj = (entries: readonly MenuEntry[] = []): boolean =>
  entries.some(({ k, href, items }) => (k === 'puantaj' && !!href) || hasPuantaj(items));

/** With a timesheet, hours and progress have screens of their own: the link of the one to open instead. */
export function dailyDestination(params: Params & { pid: number }, hasTimesheet: boolean): SiteHref {
  const { pid, part, kind } = params;
  const { view, date, area } = named(params);
  if (!hasTimesheet || /^(kayit|hafta|ozet|elle)$/.test(view)) return '';
  // Positions and assemblies are numbered separately: without its kind one could be taken for the other.
  const key = (kind === 'group' ? 'g:' : kind === 'pos' ? 'p:' : '') + part;
  const page = part ? `/work_done.php?pid=${pid}&part=${encodeURIComponent(key)}` : `/puantaj.php?pid=${pid}&gun=1`;
  return page + (date ? `&date=${date}` : '') + (area ? `&area=${area}` : '');
}

/** The server chooses what is left open. */
export function firstShown(params: Params, today: string): DayKey & { view: View } {
  const { view, date, area = '', site = '', sub } = named(params);
  return {
    view: (['hafta', 'ozet', 'elle'] as const).find(each => each === view) ?? 'gun',
    date: date && date <= today ? date : today,
    area,
    site,
    sub,
  };
}
