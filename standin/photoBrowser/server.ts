import type { Context } from 'hono';
import type { PhotoProjectsData } from '@/features/photoBrowser/records';
import { pagesOf } from '../menus';
import { type Env, type Pages, projectId } from '../protocol';
import { shipments } from '../shipping/shipments';
import { allPhotos, photosOf } from './photos';
import { sendPhoto } from './uploads';

function projects({ var: { state, user } }: Context<Env>): PhotoProjectsData {
  const own = state.projects.filter(({ id }) => user.projects.includes(id) && pagesOf(user, id).includes('photos'));
  return {
    projects: own.map(({ id, number, name, completed }) => {
      const rows = allPhotos(state, id);
      const thumbs = rows.slice(0, 60).filter((_, i) => i % 15 === 0);
      return {
        id,
        no: number,
        name,
        n: rows.length,
        last: rows[0]?.at.slice(0, 10),
        thumbs: thumbs.map(({ k }) => k),
        done: completed,
      };
    }),
  };
}

function picture(c: Context<Env>) {
  const { state } = c.var;
  const pid = projectId(c);
  const { t, id } = c.req.query();
  return sendPhoto(c, `${t}-${id}`, () => {
    const { loads, notes } = shipments(state, pid);
    return [allPhotos(state, pid), [...loads.values()], notes];
  });
}

export const pages: Pages = {
  '/api/fotograflar.php': { projects, get: c => photosOf(c.var.state, projectId(c), c.var.user.lang) },
  '/api/app_modules.php': { img: picture },
};
