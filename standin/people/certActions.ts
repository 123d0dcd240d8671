import type { Context } from 'hono';
import { today } from '../days';
import { type Env, projectId, refuse } from '../protocol';
import type { Account, State } from '../state';
import { store } from '../store';
import { addTask, openTasks, ownersIn } from '../tasks/tasks';
import { roleIn } from '../users/rights';
import { certName } from './certTypes';
import { personWith } from './people';

// actionOn(state, pid, gap)     who looks after a missing certificate, and until when; undefined: nobody, or it is done
// addAction(c)                  gives it to somebody, as a task
// mayAct(user)

type Gap = { cert_code: string; area?: string; person_id: number };

/** The id of the task for each gap. */
const certActions = store((_, _pid: number) => new Map<string, string>());

const keyOf = ({ cert_code, area, person_id }: Gap) => `${area ?? ''} ${cert_code} ${person_id}`;

export function actionOn(state: State, pid: number, gap: Gap) {
  const id = certActions(state, pid).get(keyOf(gap));
  const task = id && openTasks(state, pid).find(each => each.id === id);
  return task ? { who: state.users.find(user => user.id === task.who)?.name, due: task.due } : undefined;
}

const LEADS = [
  'admin',
  'management',
  'project_manager',
  'site_manager',
  'fabrication_lead',
  'quality_manager',
  'hse_officer',
];

export const mayAct = (user: Account) => LEADS.includes(roleIn(user, 'people'));

export async function addAction(c: Context<Env>) {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { owner_id, due, text, ...gap } = await c.req.json<Gap & { owner_id: number; due: string; text: string }>();
  if (!mayAct(user)) refuse('Bu işlem için yetkiniz yok.', 403);
  const owner = ownersIn(state, pid).find(({ id }) => id === owner_id);
  if (!owner) refuse('Sorumluyu seçin.');
  if (!due || due < today()) refuse('Tarih geçmişte olamaz.');
  const about = [personWith(state, gap.person_id)?.name, certName(state, gap.cert_code, user.lang)];
  const title = text.trim() || about.filter(Boolean).join(' · ');
  certActions(state, pid).set(keyOf(gap), addTask(state, user, { pid, title, who: owner_id, due }).id);
  return { ok: true };
}
