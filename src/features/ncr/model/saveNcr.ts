import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { type NcrArea, type NcrRecord, type NcrScope, readNcr } from '../records';
import { type NcrDraft, ncrDraft, ncrSaveBody } from './draft';
import { keyQuery, ncrPath } from './path';
import { plainFigures } from './typed';

/** What the user has changed. The area is no field of the form. */
export type NcrChanges = Partial<NcrDraft> & { area_sel?: NcrArea };

/** A record as it is now, and whether the user's changes are in it. */
export type NcrSaved = { item: NcrRecord; isSaved: boolean };

type Reply = { item: unknown };

export const loadNcr = async (scope: NcrScope, key: string) =>
  readNcr((await api<Reply>(ncrPath(scope, 'get', keyQuery(key)))).item);

/** Whether a colleague has written something else into what the user changes too. */
export const hasNews = <T extends object>(was: T, is: T, changes: Partial<T>) =>
  (Object.keys(changes) as (keyof T)[]).some(name => !isSame(is[name], was[name]) && !isSame(is[name], changes[name]));

/**
 * Stores the user's changes. A save carries the whole record, so they are laid over what the record is by now: a
 * colleague's work stays. If he has changed the same field meanwhile, or moved the record on, nothing is sent: the user
 * sees that first. Nothing changes a void record.
 */
export async function saveNcr(scope: NcrScope, seen: NcrRecord, changes: NcrChanges): Promise<NcrSaved> {
  const { area_sel, ...edited } = plainFigures(changes, { cost: wt('ncr.cost') });
  const now = await loadNcr(scope, seen.key);
  if (now.status === 'void') return { item: now, isSaved: changes.status === 'void' };
  const [was, is] = [ncrDraft(seen), ncrDraft(now)];
  if (hasNews(was, is, edited)) return { item: now, isSaved: false };
  const body = ncrSaveBody(now, { ...is, ...edited }, area_sel);
  return { item: readNcr((await api<Reply>(ncrPath(scope, 'save'), body)).item), isSaved: true };
}
