import type { Context } from 'hono';
import type { SetupRecord } from '@/features/setup/base/records';
import { type Env, projectId } from '../protocol';
import type { State } from '../state';
import { store } from '../store';

// The record of a project's setup is put together by the rooms of this folder. Each adds its part when it is loaded:
//
//     addRoom({
//       fields: c => ({ dates: … }),                           of the whole record
//       parts: { types: c => typesOf(c) },                     replies to `a=get&part=types`
//       done: { types: (state, pid) => … },                    whether a step is done
//     });
//
// setupRecord(c)        the whole record: the reply to most changes
// marked(state, pid)    steps that somebody has marked as done, whatever is missing

type Reply = (c: Context<Env>) => object | Promise<object>;

type Room = {
  fields?: (c: Context<Env>) => object;
  parts?: Record<string, Reply>;
  done?: Record<string, (state: State, pid: number) => boolean>;
};

const rooms: Room[] = [];

export const addRoom = (room: Room) => rooms.push(room);

export const partOf = (name: string) => rooms.map(({ parts }) => parts?.[name]).find(Boolean);

export const marked = store((_, __: number) => new Set<string>());

/** In the order in which they are done. Without the required ones a project is not complete. */
const STEPS: [key: string, required?: true][] = [
  ['info', true],
  ['resp', true],
  ['scope', true],
  ['types', true],
  ['bom', true],
  ['kapsam'],
  ['stages'],
  ['dates', true],
  ['budget'],
  ['konum'],
  ['access'],
  ['team'],
  ['schedule'],
  ['equipment'],
  ['risks'],
  ['kickoff'],
  ['weekly'],
  ['questions'],
  ['certs'],
  ['manpower'],
  ['client'],
];

export function stepsOf(state: State, pid: number) {
  const isDone = (key: string) =>
    marked(state, pid).has(key) || rooms.some(({ done }) => done?.[key]?.(state, pid) === true);
  return STEPS.map(([key, required = false]) => ({ key, required, done: isDone(key) }));
}

export function setupRecord(c: Context<Env>) {
  const steps = stepsOf(c.var.state, projectId(c));
  const remaining = steps.filter(step => step.required && !step.done).map(({ key }) => key);
  return Object.assign({ steps, remaining }, ...rooms.map(({ fields }) => fields?.(c))) as SetupRecord;
}
