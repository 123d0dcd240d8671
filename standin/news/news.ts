import { addDays, stamp, today } from '../days';
import type { Account, State } from '../state';
import { nextId, store } from '../store';
import type { RoleKey } from '../users/records';
import { hiddenFrom } from '../users/rights';
import { roleOf } from '../users/roles';
import { say, type Words } from '../words';

// news(state)                    all of it, the oldest first
// newsFor(state, user)           what he gets to see, the latest first
// unreadNews(state, user)        what he hasn't opened, the latest first
// textsOf(item, lang)            { title, body }
// publish(state, by, form)

type Text = string | Words;

export type News = {
  id: number;
  title: Text;
  body: Text;
  at: string;
  by: number;
  important: boolean;
  /** Empty for all. */
  roles: RoleKey[];
  projects: number[];
  push: boolean;
  until: string;
  /** Who has opened it, by the ids of their accounts. */
  readers: number[];
};

export const news = store((): News[] => [
  {
    id: 40,
    title: ['Yaz çalışma saatleri', 'Arbeitszeiten im Sommer', 'Working hours in summer'],
    body: [
      'Atölye 15 Hazirandan itibaren 06:00’da başlar.',
      'Die Werkstatt beginnt ab 15. Juni um 6:00 Uhr.',
      'The shop starts at 6:00 from 15 June on.',
    ],
    at: `${addDays(today(), -40)} 09:00`,
    by: 10,
    important: false,
    push: false,
    until: addDays(today(), -10),
    roles: ['fabrication_lead', 'project_manager'],
    projects: [],
    readers: [2, 7],
  },
  {
    id: 41,
    title: ['Yüksek rüzgârda vinç çalışması', 'Kranarbeiten bei starkem Wind', 'Crane work in strong wind'],
    body: [
      '40 km/sa üzerindeki rüzgârda kaldırma yapılmaz. Karar vinç operatörünündür.',
      'Über 40 km/h wird nicht gehoben. Die Entscheidung trifft der Kranführer.',
      'No lifting above 40 km/h. The crane operator decides.',
    ],
    at: `${addDays(today(), -1)} 16:20`,
    by: 1,
    important: true,
    push: true,
    until: '',
    roles: [],
    projects: [],
    readers: [1],
  },
]);

const isFor = (item: News, user: Account) =>
  user.projects.length > 0 &&
  !hiddenFrom(user).includes('news') &&
  (!item.roles.length || item.roles.includes(roleOf(user))) &&
  (!item.projects.length || item.projects.some(pid => user.projects.includes(pid)));

export const isOver = ({ until }: News) => !!until && until < today();

export const mayWrite = (user: Account) => ['admin', 'management'].includes(roleOf(user));

export const newsFor = (state: State, user: Account) =>
  news(state)
    .filter(item => mayWrite(user) || (isFor(item, user) && !isOver(item)))
    .reverse();

export const unreadNews = (state: State, user: Account) =>
  newsFor(state, user).filter(item => isFor(item, user) && !isOver(item) && !item.readers.includes(user.id));

export const audienceOf = (state: State, item: News) => state.users.filter(user => !user.status && isFor(item, user));

const inHis = (text: Text, lang?: string) => (typeof text === 'string' ? text : say(lang, text));

export const textsOf = ({ title, body }: News, lang?: string) => ({
  title: inHis(title, lang),
  body: inHis(body, lang),
});

export function publish(state: State, by: Account, form: Omit<News, 'id' | 'at' | 'by' | 'readers'>) {
  const all = news(state);
  const item: News = {
    ...form,
    id: nextId(all),
    at: stamp(),
    by: by.id,
    readers: [by.id],
  };
  all.push(item);
  return item;
}
