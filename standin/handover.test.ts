import { api } from '@/core/server/client';
import type { CloseOutData } from '@/features/closeout/records';
import type { HomeData } from '@/features/home/records';
import { post } from '@/features/projects/host';
import type { ShippingBoot } from '@/features/shipping/records';
import { addDays, today } from './days';
import { standinInTest } from './inTests';
import { notificationsOf } from './notifications/notifications';
import { inspections } from './quality/inspections';
import { unitsOf } from './steel/figures';

const POSTS = [
  ['pm', 'markus', 'all'],
  ['shop', 'jonas', 'shop'],
  ['site', 'emre', 'site'],
  ['ka', 'ingrid', 'both'],
  ['kp', 'petra', 'shop'],
] as const;

test('a project goes through all hands: whoever is next hears of it, and it reads as it stands', async () => {
  const { state, signIn } = standinInTest('de');
  const userOf = (name: string) => state.users.find(({ username }) => username === name) ?? state.users[0];
  Object.assign(userOf('jonas') ?? {}, { must_change_pw: false });
  const seen = new Set(state.users.flatMap(user => notificationsOf(state, user).map(({ id }) => id)));

  /** What people have been told since the last time. */
  const told = () =>
    state.users.flatMap(user =>
      notificationsOf(state, user).flatMap(({ id, title, body }) => {
        if (seen.has(id)) return [];
        seen.add(id);
        return `${user.username}: ${title}, ${body}`;
      }),
    );

  await signIn('selin');
  const { new_id: pid = 0 } = await post({ action: 'create', name: 'Neubau', number: '2701', tur: 'celik' });
  const setup = (action: string, body: object) => api(`/api/kurulum.php?a=${action}&pid=${pid}`, body);
  for (const [role, who, area] of POSTS) await setup('resp_add', { role, area, who: `u:${userOf(who)?.id}` });
  expect(told()).toEqual(
    ['markus', 'emre', 'petra', 'jonas', 'ingrid'].map(
      name => `${name}: Sie sind in einem Projekt verantwortlich, 2701 · Neubau`,
    ),
  );

  /** Its line on the home screen, and what still speaks against closing it. */
  async function standing() {
    await signIn('markus');
    const { projects } = await api<HomeData>('/api/app_home.php?a=get');
    const { phase, val, note } = projects.find(({ id }) => id === pid) ?? {};
    const { must, warn } = await api<CloseOutData>(`/api/kapanis.php?a=checks&pid=${pid}`);
    return { phase, val, note, open: [...must, ...warn].flatMap(({ key, ok }) => (ok ? [] : key)) };
  }
  expect(await standing()).toEqual({ phase: 0, open: ['data', 'progress'] });

  const line = {
    stage: '',
    stage_name: '',
    no: 'T-1',
    type: 'profil',
    qty: '2',
    amount: '500',
    name: 'Träger',
    profile: '',
  };
  await setup('bom_save', { rows: [line] });
  expect(await standing()).toMatchObject({ phase: 0, val: '0 %', note: undefined });
  const none = ['', ''];
  const plan = [today(), addDays(today(), 60)];
  await setup('dates_save', { plan, shop: none, site: none, act: ['', '', ''], ms: {} });
  await setup('start', {});

  const [part] = unitsOf(state.steel(pid));
  async function work(who: string, area: 'shop' | 'site') {
    await signIn(who);
    const steps = part?.leaves.filter(leaf => leaf.area === area && !/^(sip|tes|kal|sah)$/.test(leaf.key)) ?? [];
    const items = steps.map(({ key }) => ({
      position_id: part?.record.id,
      step_key: key,
      pct: 100,
      work_date: today(),
    }));
    await api(`/api.php?action=steel_save_progress&pid=${pid}`, { items });
  }
  async function check(who: string) {
    await signIn(who);
    for (const { id, checklist } of inspections(state, pid).filter(({ status }) => status === 'open')) {
      await api('/api/inspections.php?a=result&lite=1', { id, result: 'passed', checklist, photos: [], note: '' });
    }
  }
  await work('jonas', 'shop');
  expect(told()).toEqual(['petra: Neue Prüfung, T-1']);
  expect((await standing()).open).toEqual(['data', 'progress', 'insp', 'shop']);
  await check('petra');

  await signIn('jonas');
  const ship = (action: string, body?: object) => api<ShippingBoot>(`/api/ship.php?a=${action}&pid=${pid}`, body);
  const keys = (await ship('boot')).ready.map(({ key }) => key);
  const truck = { date: today(), vehicle: 'kamyon', cap_t: 12, dest: '' };
  const { plans } = await ship('plan_add', { keys, n: null, early: 0, from: null, lean: 0, new: truck });
  const units = keys.map(key => ({ key, n: 2 }));
  const { packs } = await ship('create', { units, std: [], eta: today(), plan: plans[0]?.id });
  await ship('send', { id: packs[0]?.id });
  expect(told()).toEqual(['emre: Lieferung unterwegs, L-01']);

  await work('emre', 'site');
  expect(told()).toEqual(['ingrid: Neue Prüfung, T-1']);
  await check('ingrid');
  expect(await standing()).toEqual({ phase: 3, val: '100 %', note: 'im Plan', open: ['data'] });

  await api(`/api/kapanis.php?a=complete&pid=${pid}`, { on: today(), reason: 'Alles ist übergeben', notes: '' });
  expect(told()).toEqual(
    ['emre', 'petra', 'jonas', 'friederike', 'ingrid'].map(name => `${name}: Projekt abgeschlossen, 2701 · Neubau`),
  );
});
