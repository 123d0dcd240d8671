import { readFile } from 'node:fs/promises';
import type { Context } from 'hono';
import type { PhotoProjectsData } from '../../src/features/photoBrowser/records';
import { type Env, type Pages, projectId, refuse } from '../protocol';
import { photos, photosOf, SCENES, type Scene } from './photos';

function projects({ var: { state, user } }: Context<Env>): PhotoProjectsData {
  const own = state.projects.filter(({ id }) => user.projects.includes(id));
  return {
    projects: own.map(({ id, number, name, completed }) => {
      const rows = photos(state, id);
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
  projectId(c);
  return sendPicture(c, SCENES[c.req.query('t') as Scene] ?? refuse('Bulunamadı.', 404));
}

/** A picture of the sample, by the name of its file. */
export async function sendPicture(c: Context<Env>, scene: string) {
  const bytes = await readFile(`standin/photoBrowser/pictures/${scene}.webp`);
  return c.body(new Uint8Array(bytes), 200, {
    'Content-Type': 'image/webp',
    'Cache-Control': 'private, max-age=86400',
  });
}

export const pages: Pages = {
  '/api/fotograflar.php': { projects, get: c => photosOf(c.var.state, projectId(c), c.var.user.lang) },
  '/api/app_modules.php': { img: picture },
};
