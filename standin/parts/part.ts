import type { Context } from 'hono';
import { type Env, refuse } from '../protocol';
import { type Unit, unitsOf } from '../steel/figures';
import type { Kind, Steel } from '../steel/records';
import { steelOf } from '../steel/request';

/** A position or an assembly. What is written about it carries its key: "pos:p12", "group:g3". */
export type Part = Pick<Unit, 'kind' | 'record' | 'type' | 'leaves' | 'members'> & { steel: Steel; key: string };

/** The one that a request names. */
export function partOf(c: Context<Env>): Part {
  const { kind, id } = c.req.query();
  return findPart(steelOf(c), `${kind}:${id}`) ?? refuse('Bulunamadı.', 404);
}

export function findPart(steel: Steel, key: string): Part | undefined {
  const [, kind, id] = /^(pos|group):(.*)$/.exec(key) ?? [];
  const record = (kind === 'group' ? steel.groups : steel.positions).find(each => each.id === id);
  if (!kind || !record) return undefined;
  // A position of an assembly has the assembly's steps, and no progress of its own.
  const tracked = 'group_id' in record && record.group_id ? `group:${record.group_id}` : key;
  const unit = unitsOf(steel).find(each => `${each.kind}:${each.record.id}` === tracked);
  const members = unit?.members.filter(({ id }) => kind === 'group' || id === record.id) ?? [];
  const type = steel.types.find(({ type_key }) => type_key === record.type_key);
  return { steel, key, kind: kind as Kind, record, type, leaves: unit?.leaves ?? [], members };
}

/** The same by the key that records of work give it: "g:g3" is "group:g3". */
export const partOfKey = (steel: Steel, key: string) =>
  findPart(steel, key.replace(/^g:/, 'group:').replace(/^p:/, 'pos:'));

export const labelOf = ({ record }: Pick<Part, 'record'>) => record.code ?? record.pos_no ?? '';
