import { addDays, stamp, today } from '../days';
import type { Account, State } from '../state';
import { nextId, store } from '../store';
import { levelOf, mayFollow } from '../users/access';
import { spokenBy } from '../users/companies';
import { isMuted, isQuietFor } from '../users/muting';
import { phonesOf } from '../users/sessions';
import { say, type Words } from '../words';
import type { News, Notification, NotificationType, Text } from './records';

// notify(state, users, { type, title, body, pid, route })   tells each of them once, and his phones unless it is his
//                                                           quiet hour; leave out whoever caused it
// takeBack(state, of, …)                                    nobody finds it any more; one of several goes with the last
// notificationsOf(state, user)                              his own, the latest first, without the types he has muted
//                                                           and the projects that he can no longer open
// unreadOf(state, user)                                     how many he hasn't read
// markRead(state, user, ids)
// pushes(state)                                             what went out to phones, the oldest first

type Push = { to: string; title: string; body: string; data: { id: number; pid: number; route: string } };

const SAMPLE: { type: NotificationType; title: Words; page: string }[] = [
  { type: 'defect', title: ['Yeni NCR açıldı', 'Neue NCR eröffnet', 'New NCR opened'], page: 'ncr' },
  { type: 'insp', title: ['Denetim bekliyor', 'Eine Prüfung steht an', 'An inspection is due'], page: 'inspections' },
  { type: 'other', title: ['Yeni fotoğraflar', 'Neue Fotos', 'New photos'], page: 'fotograflar' },
];

/** The oldest first. */
const notifications = store((state): Notification[] =>
  state.users
    .flatMap(user =>
      SAMPLE.flatMap(({ type, title, page }) => {
        const [pid = 0] = user.projects;
        const route = `/${page}.php?pid=${pid}`;
        if (!pid || !mayFollow(user, pid, route)) return [];
        const created_at = `${addDays(today(), -1)} 15:40:00`;
        return { user: user.id, type, title: say(user.lang, title), body: '', pid, route, read: false, created_at };
      }),
    )
    .map((each, i) => ({ ...each, id: 898 + i })),
);

/** A phone may still show one that was taken back: no other gets its number. */
const lastId = store(state => ({ id: nextId(notifications(state)) }));

export const pushes = store((): Push[] => []);

/** `isOneOfMany`: what comes at the same time is added to the first message, which then leads to the page of them all. */
export function notify(state: State, users: Account[], news: News & { isOneOfMany?: boolean }) {
  const { type, title, body = '', pid = 0, of, isOneOfMany } = news;
  const all = notifications(state);
  for (const user of new Set(users)) {
    if (user.status || (pid && !levelOf(user, pid))) continue;
    const lang = spokenBy(state, user);
    const inHis = (text: Text) => (typeof text === 'string' ? text : say(lang, text));
    const texts = { title: inHis(title), body: inHis(body) };
    // Whoever doesn't find the page in his menu reads the message, without a link that ends at a closed door.
    const route = news.route && mayFollow(user, pid, news.route) ? news.route : '';
    const created_at = `${stamp()}:00`;
    const first = isOneOfMany && all.findLast(each => each.user === user.id);
    if (
      first &&
      !first.read &&
      [first.title, first.pid, first.created_at].join() === [texts.title, pid, created_at].join()
    ) {
      const isNamed = `, ${first.body}, `.includes(`, ${texts.body}, `);
      Object.assign(first, {
        of: first.of?.concat(of ?? []),
        body: isNamed ? first.body : `${first.body}, ${texts.body}`,
        // To each of several things, to the page that has them all.
        route: first.route === route ? route : (/^[^?]*(\?pid=\d+)?/.exec(route)?.[0] ?? ''),
      });
      continue;
    }
    const id = ++lastId(state).id;
    all.push({ ...texts, id, user: user.id, type, pid, route, read: false, created_at, of: of ? [of] : undefined });
    if (isMuted(user, type, 'phone') || isQuietFor(user)) continue;
    pushes(state).push(...phonesOf(state, user).map(to => ({ ...texts, to, data: { id, pid, route } })));
  }
}

export function takeBack(state: State, ...gone: string[]) {
  const all = notifications(state);
  const left = all.filter(each => {
    const isOf = each.of?.some(of => gone.includes(of));
    if (isOf) each.of = each.of?.filter(of => !gone.includes(of));
    return !isOf || each.of?.length;
  });
  all.splice(0, all.length, ...left);
}

export function notificationsOf(state: State, user: Account) {
  const open = new Set([0, ...state.projects.map(({ id }) => id).filter(id => levelOf(user, id))]);
  return notifications(state)
    .filter(each => each.user === user.id && open.has(each.pid) && !isMuted(user, each.type, 'phone'))
    .reverse();
}

export const unreadOf = (state: State, user: Account) =>
  notificationsOf(state, user).filter(({ read }) => !read).length;

export function markRead(state: State, user: Account, ids: number[]) {
  for (const each of notificationsOf(state, user)) if (ids.includes(each.id)) each.read = true;
}
