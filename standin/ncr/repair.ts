import type { NcrStage } from '@/features/ncr/records';
import { stamp } from '../days';
import { refuse } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { chosen, namesOf, touch } from './parts';
import { lastStage, type StoredPart } from './records';
import { reckon } from './states';
import { askForCheck, askForRepair, note, type Visit } from './visit';

/** What was accepted stays where it is until that is taken back. */
export function stageParts(visit: Visit, { ids, stage }: { ids: number[]; stage: number }) {
  const { ncr } = visit;
  const to = Math.min(Math.max(0, Number(stage)), lastStage(ncr));
  const parts = chosen(visit, ids).filter(({ chk_at }) => !chk_at);
  for (const part of parts) touch(visit, part, { stage: to });
  if (parts.length) note(visit, 'parts_stage', parts.length, JSON.stringify(ncr.stages?.[to]));
  if (parts.length && to === lastStage(ncr)) askForCheck(visit);
  reckon(visit);
}

/** Accepts parts, or sends them back to their last repair stage. */
export function reviewParts(visit: Visit, { ids, ok, note: words }: { ids: number[]; ok: 0 | 1; note: string }) {
  const { user, ncr } = visit;
  const last = lastStage(ncr);
  const parts = chosen(visit, ids).filter(({ chk_at }) => !chk_at);
  const unseen = (part: StoredPart) => part.photos.filter(({ k, rv }) => k && !rv);
  if (!ok && !words.trim() && parts.some(part => !unseen(part).length)) {
    refuse(textIn(user.lang, 'ncr.ck_need_note2'));
  }
  for (const part of parts) {
    for (const photo of unseen(part)) Object.assign(photo, { rv: true }, !ok && { rj: true });
    const said = { by: user.name, at: stamp() };
    if (ok) touch(visit, part, { stage: last, chk_at: said.at, chk_by: said.by, chk_note: words });
    else touch(visit, part, { stage: last - 1, rej: { ...said, note: words } });
  }
  const p = namesOf(parts);
  if (parts.length) note(visit, ok ? 'parts_ok' : 'parts_rej', parts.length, ok ? p : JSON.stringify({ p, n: words }));
  if (parts.length && !ok) askForRepair(visit);
  reckon(visit);
}

/** Takes an acceptance back: the part waits for its check again. */
export function uncheckParts(visit: Visit, { ids }: { ids: number[] }) {
  const parts = chosen(visit, ids).filter(({ chk_at }) => chk_at);
  for (const part of parts) touch(visit, part, { chk_at: undefined, chk_by: undefined, chk_note: undefined });
  if (parts.length) note(visit, 'parts_check', parts.length, '0');
  reckon(visit);
}

type Planned = NcrStage & { o: number };

/** `o` is the place that a stage had. Parts go with their stage; those of a stage that is gone, to the one before. */
export function saveStages(visit: Visit, { stages }: { stages: Planned[] }) {
  const { ncr } = visit;
  if (stages.length < 2) refuse(textIn(visit.user.lang, 'ncr.stg_hint2'));
  const before = lastStage(ncr);
  const placeOf = (old: number): number => {
    const kept = stages.findIndex(({ o }) => o === old);
    if (kept >= 0) return kept;
    if (old <= 0) return 0;
    return old >= before ? stages.length - 1 : placeOf(old - 1);
  };
  for (const part of ncr.parts) {
    part.stage = part.chk_at ? stages.length - 1 : placeOf(part.stage);
    for (const photo of part.photos) if (photo.st != null) photo.st = placeOf(photo.st);
  }
  ncr.stages = stages.map(({ tr, de, en }) => ({ tr, de, en }));
  note(visit, 'stages', '', JSON.stringify(ncr.stages));
}
