import type { Context } from 'hono';
import type { ShippingAssignRequest, ShippingPlansReply } from '@/features/shipping/records';
import { stamp } from '../days';
import { type Env, refuse } from '../protocol';
import { sum } from '../sum';
import { boardOf, habitsOf, planReader } from './board';
import { describer } from './describe';
import { line } from './lines';
import { packagesOf } from './packages';
import { detailOf, nameOf, POOL, planBy, put, take, trucks } from './planning';
import type { TruckPlan } from './records';
import { type Visitor, visitTo } from './visit';
import { yardOf } from './yard';

const MOST_NAMED = 12;

type Request = Partial<ShippingAssignRequest> & { keys: string[] };
type Form = Pick<TruckPlan, 'date' | 'vehicle' | 'cap_t' | 'dest'>;

/** The pieces of a request that can be put on a lorry: those of the plan that they leave, else what is in the yard. */
function chosenBy(visitor: Visitor, { keys, n, early, from }: Request) {
  const leaves = planBy(visitor.shipping, from);
  const free = leaves
    ? keys.map(key => ({ key, all: leaves.pieces.get(key) ?? 0, made: Infinity }))
    : yardOf(visitor, keys).map(({ key, n: all, made }) => ({ key, all: early ? all : made, made }));
  return free.flatMap(({ key, all, made }) => {
    const taken = Math.min(all, n || all);
    return taken > 0 ? [{ key, n: taken, isEarly: taken > made }] : [];
  });
}

/** All that was on it has been sent. */
function hasLeft({ state, pid }: Visitor, plan: TruckPlan) {
  const packed = packagesOf(state, pid).filter(({ plan_no }) => plan_no === nameOf(plan));
  return !plan.pieces.size && packed.length > 0 && packed.every(({ st }) => st !== 'prep');
}

/** `a=plans` */
export async function choosePlan(c: Context<Env>): Promise<ShippingPlansReply> {
  const visitor = visitTo(c, 'pack');
  const request = await c.req.json<Request>();
  const chosen = chosenBy(visitor, request);
  const { describe } = describer(visitor);
  const units = chosen.map(({ key, n }) => ({ ...describe(key), n }));
  const read = planReader(visitor);
  return {
    ...habitsOf(visitor),
    plans: trucks(visitor.shipping)
      .filter(plan => !hasLeft(visitor, plan))
      .map(plan => {
        const { units: _, ...known } = read(plan);
        return known;
      }),
    sel: {
      parts: units.length,
      pcs: sum(units, ({ n }) => n),
      kg: sum(units, ({ n, kgu }) => n * kgu),
      items: units.slice(0, MOST_NAMED).map(({ label }) => label),
      skip: request.keys.length - units.length,
    },
  };
}

const isDay = (day: string) => /^\d{4}-\d\d-\d\d$/.test(day) && new Date(day).toJSON()?.startsWith(day);

function checked({ date, vehicle, cap_t, dest }: Form): Form {
  if (!(cap_t >= 0.5 && cap_t <= 100)) refuse('Kapasite 0,5 ile 100 t arasında olmalı.');
  if (date && !isDay(date)) refuse('p5.err.daterange');
  return { date: date || '', vehicle, cap_t, dest: dest ?? '' };
}

function open({ shipping, note }: Visitor, form: Form) {
  const plan: TruckPlan = { ...checked(form), id: shipping.last_plan + 1, pieces: new Map() };
  shipping.last_plan = plan.id;
  shipping.plans.push(plan);
  note('plan', line.plan(nameOf(plan), true, detailOf(plan)));
  return plan;
}

/** `a=plan_add`: more than a lorry can carry is allowed, and said. */
export async function addToPlan(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const { shipping, user, note } = visitor;
  const body = await c.req.json<Request & { plan?: number; new?: Form; lean?: 0 | 1; client_key?: string }>();
  const known = body.client_key && shipping.answers.get(body.client_key);
  if (known) return known;
  const chosen = chosenBy(visitor, body);
  if (!chosen.length) refuse('Planlanacak parça yok: zaten planda, atölyede bitmemiş ya da açık NCR var.');
  const plan = body.new ? open(visitor, body.new) : (planBy(shipping, body.plan) ?? refuse('Bulunamadı.', 404));
  const before = planBy(shipping, body.from);
  const { describe } = describer(visitor);
  for (const { key, n, isEarly } of chosen) {
    if (before) take(before, key, n);
    put(plan, key, n);
    const how = { no: nameOf(plan), isMove: !!before?.id, early: isEarly ? user.name : undefined };
    note('plan', line.assigned(describe(key).label, n, how));
  }
  const { no, kg, over } = planReader(visitor)(plan);
  if (over) {
    Object.assign(plan, { over_by: user.name, over_at: stamp() });
    note('plan', line.over(no, kg, plan.cap_t, user.name));
  }
  const reply = { result: { no, over } };
  if (body.client_key) shipping.answers.set(body.client_key, reply);
  return body.lean ? reply : { ...boardOf(visitor), ...reply };
}

/** `a=plan_remove`: work screens name no plan and mean all. */
export async function takeOffPlan(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const { shipping, note } = visitor;
  const {
    keys,
    n = Infinity,
    plan,
    lean,
  } = await c.req.json<{ keys: string[]; n?: number; plan?: number; lean?: 1 }>();
  const named = planBy(shipping, plan);
  if (plan !== undefined && !named) refuse('Bulunamadı.', 404);
  const { describe } = describer(visitor);
  for (const key of keys) {
    let taken = 0;
    for (const each of named ? [named] : shipping.plans.toReversed()) taken += take(each, key, n - taken);
    if (taken) note('plan', line.removed(describe(key).label, taken));
  }
  return lean ? { ok: true } : boardOf(visitor);
}

/** `a=plan_save` */
export async function savePlan(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const { id, ...form } = (await c.req.json<{ plan: Form & { id: number } }>()).plan;
  if (!id) open(visitor, form);
  else {
    const plan = planBy(visitor.shipping, id) ?? refuse('Bulunamadı.', 404);
    Object.assign(plan, checked(form));
    visitor.note('plan', line.plan(nameOf(plan), false, detailOf(plan)));
  }
  return boardOf(visitor);
}

/** `a=plan_delete`: its parts stay planned, without a truck. */
export async function deletePlan(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const { shipping } = visitor;
  const { id } = await c.req.json<{ id: number }>();
  const plan = (id !== POOL && planBy(shipping, id)) || refuse('Bulunamadı.', 404);
  const pool = planBy(shipping, POOL);
  for (const [key, n] of plan.pieces) if (pool) put(pool, key, n);
  shipping.plans = shipping.plans.filter(each => each !== plan);
  visitor.note('plan', line.planDeleted(nameOf(plan)));
  return boardOf(visitor);
}

/** `a=cap_save` */
export async function saveCapacity(c: Context<Env>) {
  const visitor = visitTo(c, 'pack');
  const { cap_t } = await c.req.json<{ cap_t: number }>();
  if (!(cap_t >= 0.5 && cap_t <= 100)) refuse('Kapasite 0,5 ile 100 t arasında olmalı.');
  visitor.shipping.cap_t = cap_t;
  visitor.note('plan', line.capacity(cap_t));
  return boardOf(visitor);
}
