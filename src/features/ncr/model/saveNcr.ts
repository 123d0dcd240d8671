import { isSame } from '@/core/isSame';
import { keysOf } from '@/core/keys';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { type NcrArea, type NcrRecord, type NcrScope, readNcrReply } from '../records';
import { type NcrDraft, ncrDraft, ncrSaveBody } from './draft';
import { keyQuery, ncrPath } from './path';
import { plainFigures } from './typed';

/** What the user has changed. The area is no field of the form. */
export type NcrChanges = Partial<NcrDraft> & { area_sel?: NcrArea };

/** A record as it is now, and whether the user's changes are in it. */
export type NcrSaved = { item: NcrRecord; isSaved: boolean };

export async function loadNcr(scope: NcrScope, key: string): Promise<NcrRecord> {
  const { item } = readNcrReply(await api(ncrPath(scope, 'get', keyQuery(key))));
  if (!item) throw new Error(t('Uygunsuzluk bulunamadı.'));
  return item;
}

/** Whether a colleague has written something else into what the user changes too. */
const hasNews = <T extends object>(was: T, is: T, changes: Partial<T>) =>
  keysOf(changes).some(name => !isSame(is[name], was[name]) && !isSame(is[name], changes[name]));

/**
 * Stores the user's changes. A save carries the whole record, so they are laid over what the record is by now: a
 * colleague's work stays. If he has changed the same field meanwhile, or moved the record on, nothing is sent: the user
 * sees that first. Nothing changes a void record.
 */
export async function saveNcr(
  scope: NcrScope,
  seen: NcrRecord,
  changes: NcrChanges,
  fresh?: NcrRecord,
): Promise<NcrSaved> {
  const { area_sel, ...edited } = plainFigures(changes, { cost: wt('ncr.cost') });
  const now = fresh ?? (await loadNcr(scope, seen.key));
  if (now.status === 'void') return { item: now, isSaved: changes.status === 'void' };
  const [was, is] = [ncrDraft(seen), ncrDraft(now)];
  const next = { ...is, ...edited };
  // Only a verified record takes a proof: one that was handed back meanwhile would drop it.
  const isProof = next.verify_note !== is.verify_note || next.verify_insp_id !== is.verify_insp_id;
  const isHandedBack = isProof && was.status === 'verified' && next.status !== 'verified';
  if (isHandedBack || hasNews(was, is, edited)) return { item: now, isSaved: false };
  const body = ncrSaveBody(now, next, area_sel);
  const { item } = readNcrReply(await api(ncrPath(scope, 'save'), body));
  return { item: item ?? (await loadNcr(scope, seen.key)), isSaved: true };
}
