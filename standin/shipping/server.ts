import type { Context } from 'hono';
import type {
  ShipPlanBody,
  ShipPlanReply,
  ShipPlanRequest,
  ShippingPlan,
  ShippingPlanChoice,
  ShipUnplanBody,
} from '@/features/work/forms/records';
import { type Env, type Pages, refuse } from '../protocol';
import { today } from '../steel/days';
import { sum } from '../steel/figures';
import { rightsOf } from '../steel/rights';
import { store } from '../store';
import { visit } from '../work/rights';
import { nameOf, type TruckPlan, truckPlans } from './plans';
import { DESTINATION } from './sample';
import { chosenBy, inWords, weightsOf } from './selection';

/** In tonnes. */
const VEHICLES = { tir: 24, kamyon: 12, kamyonet: 1.2 };

/** For whoever asks again because the answer was lost. */
const answers = store((_state, _pid: number) => new Map<string | undefined, ShipPlanReply>());

function planner(c: Context<Env>) {
  const visitor = visit(c);
  if (!rightsOf(visitor.user).pack) refuse('Bu işlem için yetkiniz yok.', 403);
  return { ...visitor, plans: truckPlans(visitor.state, visitor.pid) };
}

/** With what is on it. */
function loaded(plan: TruckPlan, weights: Map<string, number>): ShippingPlan {
  const { id, vehicle, date, dest, cap_t } = plan;
  const pieces = [...plan.pieces];
  const kg = sum(pieces, ([key, n]) => n * (weights.get(key) ?? 0));
  const counts = { parts: pieces.length, pcs: sum(pieces, ([, n]) => n) };
  return { id, no: nameOf(plan), vehicle, date, dest, cap_t, kg, ...counts, over: kg > cap_t * 1000 + 0.05 };
}

function take(plan: TruckPlan, key: string, n: number) {
  const left = (plan.pieces.get(key) ?? 0) - n;
  if (left > 0) plan.pieces.set(key, left);
  else plan.pieces.delete(key);
}

/** What goes on which lorry. */
export const pages: Pages = {
  '/api/ship.php': {
    async plans(c): Promise<ShippingPlanChoice> {
      const visitor = planner(c);
      const request = await c.req.json<ShipPlanRequest>();
      const weights = weightsOf(visitor);
      return {
        today: today(),
        plans: visitor.plans.map(plan => loaded(plan, weights)),
        sel: inWords(chosenBy(visitor, request, visitor.plans), request.keys.length),
        vehicles: VEHICLES,
        cap_t: VEHICLES.tir,
        dest: DESTINATION,
      };
    },
    /** More than a lorry can carry is allowed, and said. */
    async plan_add(c): Promise<ShipPlanReply> {
      const visitor = planner(c);
      const { plans } = visitor;
      const body = await c.req.json<ShipPlanBody & { client_key?: string }>();
      const known = answers(visitor.state, visitor.pid);
      const answer = known.get(body.client_key);
      if (answer) return answer;
      const chosen = chosenBy(visitor, body, plans);
      if (!chosen.length) refuse('Planlanacak parça yok: zaten planda, atölyede bitmemiş ya da açık NCR var.');
      const plan = 'new' in body ? open(plans, body.new) : plans.find(({ id }) => id === body.plan);
      if (!plan) return refuse('Bulunamadı.', 404);
      const before = plans.find(({ id }) => id === Number(body.from));
      for (const { key, n } of chosen) {
        if (before) take(before, key, n);
        plan.pieces.set(key, (plan.pieces.get(key) ?? 0) + n);
      }
      const { no, over } = loaded(plan, weightsOf(visitor));
      const reply = { result: { no, over } };
      if (body.client_key) known.set(body.client_key, reply);
      return reply;
    },
    async plan_remove(c) {
      const { plans } = planner(c);
      const { keys, n = Infinity } = await c.req.json<ShipUnplanBody>();
      for (const key of keys) {
        let left = n;
        for (const plan of plans.toReversed()) {
          const taken = Math.min(left, plan.pieces.get(key) ?? 0);
          take(plan, key, taken);
          left -= taken;
        }
      }
      return { ok: true };
    },
  },
};

function open(plans: TruckPlan[], { cap_t, ...form }: Omit<TruckPlan, 'id' | 'pieces'>) {
  if (!(cap_t >= 0.5 && cap_t <= 100)) refuse('Kapasite 0,5 ile 100 t arasında olmalı.');
  const plan = { ...form, cap_t, id: Math.max(0, ...plans.map(({ id }) => id)) + 1, pieces: new Map() };
  plans.push(plan);
  return plan;
}
