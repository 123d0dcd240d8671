import type { Context } from 'hono';
import type { ProjectRequestsBoot } from '@/features/serial/requests/records';
import { today } from '../days';
import { pagesOf } from '../menus';
import { isOver, needRunning } from '../projects/over';
import { type Actions, type Env, projectId, refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { roleName } from '../users/roles';
import { say } from '../words';
import { workshopOf } from './places';
import { commentOn, createRequest, type NewRequest, receiveRequest, shown, sitesOf } from './requests';
import { allSeries, seriesWith, standingOf } from './series';
import { mayRequest } from './visit';

/** Who looks at the requests of a project. */
function visit(c: Context<Env>, isChange = false) {
  const { state, user } = c.var;
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  const mayWrite = mayRequest(user);
  if (!pagesOf(user, pid).includes('stdreq') || (isChange && !mayWrite)) refuse('Bu işlem için yetkiniz yok.', 403);
  return { state, user, pid, mayWrite };
}

/** The series that a request of this project belongs to. */
async function requestOf<Body extends { rid: number }>(c: Context<Env>) {
  const { state, user, pid } = visit(c, true);
  const body = await c.req.json<Body>();
  const series = allSeries(state).find(({ requests }) =>
    requests.some(({ id, pid: of }) => id === body.rid && of === pid),
  );
  return [{ state, user, series: series ?? refuse('Bu kayıt artık yok.', 404) }, body] as const;
}

export const projectRequests: Actions = {
  boot(c): ProjectRequestsBoot {
    const { state, user, pid, mayWrite } = visit(c);
    return {
      title: textIn(user.lang, 'gn.stdreq'),
      can_write: mayWrite,
      role_name: say(user.lang, roleName(state, user)),
      today: today(),
      serials: allSeries(state).map(series => {
        const { id, code, name, status, products } = series;
        return {
          id,
          code,
          name,
          location_name: say(user.lang, workshopOf(series).name),
          // What is on its way to a completed project can still be received.
          open: status === 'active' && !isOver(state, pid),
          track: standingOf(user, series) !== 'pub',
          products: products.map(({ id, code, name, unit, stock }) => {
            return { id, code, name, unit, unit_l: textIn(user.lang, `p5.ser.u.${unit}`), stock, active: true };
          }),
        };
      }),
      places: sitesOf(state, [pid]).map(({ id, name }) => ({ id, name })),
      requests: allSeries(state).flatMap(series =>
        series.requests.filter(each => each.pid === pid).map(each => shown({ state, user, series }, each)),
      ),
    };
  },
  async create(c) {
    const { state, user, pid } = visit(c, true);
    needRunning(state, pid);
    const { serial_id, ...form } = await c.req.json<NewRequest & { serial_id: number }>();
    const series = seriesWith(state, serial_id) ?? refuse('Bu kayıt artık yok.', 404);
    return { rid: createRequest({ state, user, series }, form, pid).id };
  },
  receive: async c => receiveRequest(...(await requestOf<{ rid: number; got: Record<string, number> }>(c))),
  comment: async c => commentOn(...(await requestOf<{ rid: number; text: string }>(c))),
};
