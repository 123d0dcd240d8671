import type { Context } from 'hono';
import type { NewsList, NewsReceipt } from '@/features/news/records';
import { notify, takeBack } from '../notifications/notifications';
import { type Env, type Pages, refuse } from '../protocol';
import type { Account } from '../state';
import { roles } from '../users/roles';
import { say } from '../words';
import { audienceOf, isOver, mayWrite, type News, news, newsFor, publish, textsOf } from './news';

type Form = Pick<News, 'important' | 'roles' | 'projects' | 'push' | 'until'> & { title: string; body: string };

const newsWith = ({ var: { state } }: Context<Env>, id: number) =>
  news(state).find(each => each.id === id) ?? refuse('Bulunamadı.', 404);

function countsOf({ var: { state, user } }: Context<Env>, item: News): NewsReceipt {
  if (!mayWrite(user)) return { left: [] };
  const all = audienceOf(state, item);
  const left = all.filter(({ id }) => !item.readers.includes(id));
  return { read_n: all.length - left.length, of: all.length, left: left.map(({ name }) => name) };
}

const noticeOf = ({ id }: News) => `news ${id}`;

function ring({ var: { state, user } }: Context<Env>, item: News, users: Account[]) {
  const others = users.filter(each => each !== user);
  for (const each of others) {
    const route = `/news.php?id=${item.id}`;
    notify(state, [each], { type: 'other', ...textsOf(item, each.lang), route, of: noticeOf(item) });
  }
  return others.length;
}

export const pages: Pages = {
  '/api/news.php': {
    list(c): NewsList {
      const { state, user } = c.var;
      const can = mayWrite(user);
      return {
        rows: newsFor(state, user).map(item => {
          const { by, readers, ...record } = item;
          const { read_n, of } = countsOf(c, item);
          const author = state.users.find(({ id }) => id === by);
          return {
            ...record,
            ...textsOf(item, user.lang),
            by: author?.name ?? '',
            by_id: by,
            read_n,
            of: of ?? null,
            expired: isOver(item),
            unread: !readers.includes(user.id),
          };
        }),
        can,
        roles: can ? roles(state).map(({ key, names }) => ({ key, name: say(user.lang, names) })) : [],
        projects: can ? state.projects.map(({ id, number }) => ({ id, no: number })) : [],
      };
    },
    async publish(c) {
      const { state, user } = c.var;
      if (!mayWrite(user)) refuse('Bu işlem için yetkiniz yok.', 403);
      const { title, body, important, roles, projects, push, until } = await c.req.json<Form>();
      const item = publish(state, user, { title, body, important, roles, projects, push, until });
      const audience = audienceOf(state, item);
      return { id: item.id, sent: push ? ring(c, item, audience) : audience.length };
    },
    async open(c) {
      const item = newsWith(c, (await c.req.json<{ id: number }>()).id);
      const { id } = c.var.user;
      if (!item.readers.includes(id)) item.readers.push(id);
      return countsOf(c, item);
    },
    async remind(c) {
      if (!mayWrite(c.var.user)) refuse('Bu işlem için yetkiniz yok.', 403);
      const item = newsWith(c, (await c.req.json<{ id: number }>()).id);
      const left = audienceOf(c.var.state, item).filter(({ id }) => !item.readers.includes(id));
      return { sent: ring(c, item, left) };
    },
    async delete(c) {
      const { state, user } = c.var;
      const item = newsWith(c, (await c.req.json<{ id: number }>()).id);
      if (item.by !== user.id) refuse('Bu işlem için yetkiniz yok.', 403);
      const all = news(state);
      all.splice(all.indexOf(item), 1);
      takeBack(state, noticeOf(item));
      return {};
    },
  },
};
