import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { parse } from '@babel/parser';
import { act, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { standinInTest } from '../standin/inTests';
import { inspections } from '../standin/quality/inspections';
import { HALL, PLAIN } from '../standin/sample/projects';
import { openApp } from './shell/frame/testing/openApp';

// The server may send null for every list and for whatever a record's type marks as optional. Each screen must open with
// all of them null at once, and again with its lists full of such records.

type Node = { type: string; [field: string]: unknown };
type Member = { key: { name?: string }; optional?: boolean; typeAnnotation: { typeAnnotation: Node } };

/** The fields of one type, as far as it is written out in one place. */
type Shape = { required: string[]; optional: string[] };

const mayBeNull = ({ optional, typeAnnotation: { typeAnnotation: of } }: Member) =>
  optional || of.type === 'TSArrayType' || ((of.types ?? []) as Node[]).some(({ type }) => type === 'TSNullKeyword');

function shapesIn(node: unknown): Shape[] {
  if (typeof node !== 'object' || node === null) return [];
  const inside = Object.values(node).flatMap(shapesIn);
  if ((node as Node).type !== 'TSTypeLiteral') return inside;
  const members = (node as unknown as { members: Member[] }).members.filter(({ key }) => key?.name);
  const names = (isOptional: boolean) =>
    members.filter(member => mayBeNull(member) === isOptional).map(({ key }) => key.name as string);
  return [{ required: names(false), optional: names(true) }, ...inside];
}

const sourceOf = (...path: string[]) => readFileSync(join(__dirname, ...path), 'utf8');

const SHAPES = (readdirSync(__dirname, { recursive: true }) as string[])
  .filter(file => /records\.ts$/i.test(file))
  .flatMap(file => shapesIn(parse(sourceOf(file), { sourceType: 'module', plugins: ['typescript'] }).program));

/** Fields count as optional in records that have everything which their type requires. */
function withNulls(value: unknown, isNulled: (field: unknown) => boolean): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map(item => withNulls(item, isNulled));
  const shapes = SHAPES.filter(({ required, optional }) =>
    required.length ? required.every(name => name in value) : Object.keys(value).every(name => optional.includes(name)),
  );
  const isOptional = (name: string) =>
    shapes.some(({ optional }) => optional.includes(name)) && !shapes.some(({ required }) => required.includes(name));
  return Object.fromEntries(
    Object.entries(value).map(([name, field]) => [
      name,
      isOptional(name) && isNulled(field) ? null : withNulls(field, isNulled),
    ]),
  );
}

const SCREENS = readdirSync(join(__dirname, 'app'))
  .filter(file => !file.startsWith('_') && sourceOf('app', file).includes('@/features/'))
  .map(file => file.replace('.tsx', ''));

/** What shows once a screen is there: the foot of the page, which these don't have. */
const SIGNS: Record<string, RegExp> = {
  inspect: /^D-\d+/,
  audit: /Prüfung starten|eigene Prüfung/,
  feedback: /^Umgesetzt$/,
  chat: /^Hier lesen und schreiben alle/,
};

describe.each([
  ['nothing optional', HALL, () => true],
  // A missing right would only hide what is to be tried.
  ['full lists of bare records', HALL, (field: unknown) => typeof field !== 'object' && typeof field !== 'boolean'],
  ['a project that nobody took much care of', PLAIN, () => false],
])('with %s', (_what, pid, isNulled) => {
  // An inspection is found in a list, and a diary without any day says that its reply makes no sense.
  const screens = SCREENS.filter(name => !['inspect', 'bautagebuch'].includes(name) || !isNulled([]));
  test.each(screens)('%s opens', async name => {
    const server = standinInTest();
    const { fetch } = globalThis;
    globalThis.fetch = async (address, init) => {
      const response = await fetch(address, init);
      if (!response.headers.get('content-type')?.includes('json') || String(address).includes('?op=')) return response;
      return Response.json(withNulls(await response.json(), isNulled), { status: response.status });
    };
    const { default: Screen }: { default: ComponentType } = require(`./app/${name}`);
    // An inspection opens for its inspector only.
    const check = inspections(server.state, HALL).find(({ status }) => status === 'open');
    if (check) check.assigned_to = 1;
    const id = { inspect: check?.id, purchasedetail: 409, ntform: '' }[name] ?? 'g1';
    await openApp('selin', `/${name === 'index' ? '' : name}?pid=${pid}&kind=group&id=${id}`, { [name]: Screen });
    for (let asked = 0; asked < server.received.length; ) {
      asked = server.received.length;
      await act(() => jest.advanceTimersByTimeAsync(100));
    }
    expect(screen.queryAllByText(SIGNS[name] ?? 'Feedback')).not.toHaveLength(0);
    expect(screen.queryByRole('button', { name: 'Erneut versuchen' })).toBeNull();
    expect(screen.queryAllByText(/\b(null|undefined|NaN)\b/).map(({ props }) => String(props.children))).toEqual([]);
  });
});
