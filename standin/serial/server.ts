import type { Context } from 'hono';
import { stamp } from '../days';
import { type Env, type Pages, refuse } from '../protocol';
import { nextId } from '../store';
import { textIn } from '../texts/serverTexts';
import { boot, listOf, mayOpen } from './boot';
import { markDay, saveDay, saveHours } from './days';
import { newSeries } from './newSeries';
import { saveProduct } from './product';
import { projectRequests } from './projectRequests';
import { seriesPaper } from './report';
import {
  cancelRequest,
  commentOn,
  createRequest,
  planRequest,
  receiveRequest,
  sendRequest,
  shipRequest,
} from './requests';
import { allSeries } from './series';
import { addPerson, checked, closeSeries, followPlace, removePerson, saveInfo, saveRate } from './setup';
import { mayRequest, type Visitor, visit } from './visit';

type Deed<Body> = (visitor: Visitor, body: Body) => object;

/** What is done with a request, by those who may. */
const onRequest =
  <Body>(deed: Deed<Body>, may: (visitor: Visitor) => boolean) =>
  async (c: Context<Env>) => {
    const visitor = visit(c);
    if (!may(visitor)) refuse('Bu işlem için yetkiniz yok.', 403);
    return deed(visitor, await c.req.json<Body>());
  };

const inShop = ({ standing }: Visitor) => standing === 'shop';
const asks = ({ user, standing }: Visitor) => standing === 'mgr' || mayRequest(user);

async function create(c: Context<Env>) {
  const { state, user } = c.var;
  if (!mayOpen(user)) refuse('Bu işlem için yetkiniz yok.', 403);
  const text = (key: string) => textIn(user.lang, key);
  const info = checked(state, { name: '', ...(await c.req.json()) }, text);
  const id = nextId(allSeries(state));
  const series = newSeries({
    id,
    code: `SR${id}`,
    log: [{ words: ['Seri açıldı', 'Serie angelegt', 'Series opened'], by: user.name, at: stamp() }],
    resp: { shop: [], pm: [user.id], ka: [] },
    ...info,
  });
  allSeries(state).push(series);
  return { id };
}

export const pages: Pages = {
  '/api/serial.php': {
    list: listOf,
    boot,
    create,
    req_create: onRequest(createRequest, asks),
    req_plan: onRequest(planRequest, inShop),
    req_ship: onRequest(shipRequest, inShop),
    req_send: onRequest(sendRequest, inShop),
    req_cancel: onRequest(cancelRequest, inShop),
    req_receive: onRequest(receiveRequest, asks),
    req_comment: onRequest(commentOn, () => true),
    day_save: saveDay,
    hours_save: saveHours,
    day_mark: markDay,
    product_save: saveProduct,
    setup_info: saveInfo,
    number_save: saveInfo,
    resp_add: addPerson,
    resp_del: removePerson,
    resp_auto: followPlace,
    rate_save: saveRate,
    close: closeSeries,
  },
  '/api/stdreq.php': projectRequests,
  '/seri_rapor.php': seriesPaper,
};
