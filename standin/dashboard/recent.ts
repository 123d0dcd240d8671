import type { RecentEvents, RecentItem } from '@/features/dashboard/records';
import type { PhotoRow } from '@/features/photoBrowser/records';
import { unit as unitIn } from '@/webpages/docpage/units';
import { days, hoursOf } from '../daily/days';
import { today, workday } from '../days';
import { notes } from '../parts/notes';
import { photos, photosOf } from '../photoBrowser/photos';
import { deliveredOf, purchases } from '../purchasing/purchases';
import { inspections } from '../quality/inspections';
import { titleOf } from '../quality/open';
import { deliveriesOf, loadText } from '../shipping/delivery';
import type { Account, State } from '../state';
import { labelsOf } from '../steel/figures';
import { COMPANIES } from '../users/companies';
import { speech } from '../words';
import { readsPage } from './focus';

const MOST_OF_A_KIND = 3;

type Event = Omit<RecentItem, 'photos'> & { at: string; photos?: string[] };

const pictures = (pid: number, key: string) => {
  const address = `/api/app_modules.php?a=img&pid=${pid}&t=${key.slice(0, 2)}&id=${key.slice(3)}&size=`;
  return { thumb: `${address}thumb`, full: `${address}full` };
};

/** The page of the project menu on which each kind of event lies. */
const PAGES: Record<string, string> = {
  daily: 'daily',
  insp: 'inspect',
  ship: 'shipping',
  delivery: 'recv',
  comment: 'tracking',
};

/** What people have recorded in the last two weeks. A link leads only where the user's role may go. */
export function recentOf(state: State, user: Account, pid: number, pages: Set<string>): RecentEvents {
  const since = workday(today(), -10);
  const pageOf = (kind: string) => PAGES[kind] ?? '';
  const latest = (events: Event[]) =>
    events
      .filter(({ at }) => at >= since)
      .sort((a, b) => (a.at < b.at ? 1 : -1))
      .slice(0, MOST_OF_A_KIND);
  const kinds = [booked, checked, sent, received, noted].map(eventsOf => latest(eventsOf(state, user, pid)));

  const { rows, units } = photosOf(state, pid);
  const taken = rows.filter(({ s, u, at }) => s === 'part' && u && at >= since && readsPage(user, pages, 'photos'));
  return {
    days: 14,
    items: kinds
      .flat()
      .filter(({ kind }) => readsPage(user, pages, pageOf(kind)))
      .sort((a, b) => (a.at < b.at ? 1 : -1))
      .map(({ photos: keys = [], href, ...event }) => ({
        ...event,
        // The part is open to all.
        href: event.kind === 'comment' || pages.has(pageOf(event.kind)) ? href : undefined,
        photos: keys.map(key => pictures(pid, key)),
      })),
    photos: oneOfEach(taken, ({ u }) => u)
      .slice(0, 8)
      .map(({ k, u = '', at }) => ({
        thumb: pictures(pid, k).thumb,
        label: units[u]?.code,
        at,
        href: `/part.php?pid=${pid}&kind=${u.replace(':', '&id=')}`,
      })),
  };
}

/** The first with each key. */
function oneOfEach<T>(all: T[], keyOf: (item: T) => unknown) {
  const seen = new Set();
  return all.filter(item => !seen.has(keyOf(item)) && seen.add(keyOf(item)));
}

/** Photos that don't show the same. */
const scenesOf = (rows: PhotoRow[]) => oneOfEach(rows, ({ k }) => k.slice(0, 2)).map(({ k }) => k);

type Source = (state: State, user: Account, pid: number) => Event[];

const booked: Source = (state, { lang }, pid) => {
  const { say, figure } = speech(lang);
  const onSite = photos(state, pid).filter(({ a }) => a === 'site');
  return days(state, pid).map(day => {
    const { area, site, work_date, saved_at, note, worker_hours } = day;
    const [n, h] = [Object.keys(worker_hours).length, figure(hoursOf(day))];
    return {
      kind: 'daily',
      area,
      title:
        area === 'site'
          ? say('Günlük kayıt, şantiye', 'Tageserfassung Baustelle', 'Daily log, site')
          : say('Günlük kayıt, atölye', 'Tageserfassung Werkstatt', 'Daily log, shop'),
      sub: [
        COMPANIES[site],
        say(`${n} kişi, ${h} saat`, `${n} Pers., ${h} Std.`, `${n} ${n === 1 ? 'person' : 'people'}, ${h} h`),
        note,
      ]
        .filter(Boolean)
        .join(' · '),
      day: work_date,
      at: saved_at,
      href: `/daily_work.php?pid=${pid}&area=${area}&date=${work_date}`,
      photos: area === 'site' ? scenesOf(onSite.filter(({ at }) => at.startsWith(work_date))) : [],
    };
  });
};

const checked: Source = (state, { lang }, pid) => {
  const { say } = speech(lang);
  const ofChecks = photos(state, pid).filter(({ i }) => i);
  return inspections(state, pid).flatMap(check => {
    const { id, status, area, done_at, done_by, result_note } = check;
    if (!done_at) return [];
    const isGood = status === 'passed';
    const result = isGood ? say('uygun', 'in Ordnung', 'passed') : say('ret', 'beanstandet', 'rejected');
    return {
      kind: 'insp',
      area,
      state: isGood ? 'ok' : 'nok',
      title: `${titleOf(check, lang)}: ${result}`,
      sub: [done_by, result_note].filter(Boolean).join(' · '),
      at: done_at,
      href: `/inspections.php?pid=${pid}`,
      photos: scenesOf(ofChecks.filter(({ i }) => i === String(id))),
    };
  });
};

const sent: Source = (state, { lang }, pid) => {
  const words = speech(lang);
  return deliveriesOf(state, pid).map(load => ({
    kind: 'ship',
    title: words.say('Sevkiyat yola çıktı', 'Lieferung unterwegs', 'Delivery on its way'),
    sub: loadText(load, words),
    at: load.ship_date,
    date_only: true,
    href: `/sevkiyat.php?pid=${pid}&tab=sent`,
  }));
};

const received: Source = (state, { lang }, pid) => {
  const { say, figure } = speech(lang);
  return purchases(state, pid).flatMap(row => {
    const { title: whole, unit, ord, recv, dest } = row;
    if (!recv) return [];
    const [title] = whole.split(',');
    // Not all of it may have come, and nobody counts a service.
    const qty = deliveredOf(row) || row.qty || 1;
    return {
      kind: 'delivery',
      title: say(`Malzeme geldi: ${title}`, `Material eingegangen: ${title}`, `Material received: ${title}`),
      sub: [`${figure(qty)} ${unitIn(unit, lang ?? 'tr')}`, ord?.supplier].filter(Boolean).join(' · '),
      at: recv.date,
      date_only: true,
      href: `/gelen_malzemeler.php?pid=${pid}&area=${dest === 'shop' ? 'shop' : 'site'}`,
    };
  });
};

const noted: Source = (state, { lang }, pid) => {
  const { say } = speech(lang);
  const labels = labelsOf(state.steel(pid));
  return notes(state, pid).flatMap(
    ({ unit, area, check_result, deleted_by, body, created_at = '', created_by, photos: keys }) => {
      if (check_result || deleted_by || !body) return [];
      const [kind, id = ''] = unit.split(':');
      const label = labels.get(id);
      return {
        kind: 'comment',
        area: area === 'general' ? '' : area,
        title: say(`Not: ${label}`, `Notiz zu ${label}`, `Note on ${label}`),
        sub: `${created_by}: ${body}`,
        at: created_at,
        href: `/part.php?pid=${pid}&kind=${kind}&id=${id}`,
        photos: keys,
      };
    },
  );
};
