import type { PunchItem } from '@/features/quality/punch/records';
import { stamp } from '../../days';
import { isLate } from '../../ncr/ncrs';
import { photosByNcr } from '../../ncr/photos';
import { askForProof } from '../../ncr/proof';
import { saveFix } from '../../ncr/states';
import { rightsOn } from '../../ncr/visit';
import type { Account, State } from '../../state';
import { isDone, ofParts } from './partDefects';

/** What the punch list calls by its name. */
const KINDS = ['missing', 'damage', 'dimension', 'assembly', 'coating'];

export function defects(state: State, pid: number): PunchItem[] {
  const all = ofParts(state, pid);
  const photos = photosByNcr(state, pid, all);
  return all.map(ncr => {
    const { key, code, descr, dtype, qty, label, responsible, created_by, created_at, unit_kind, unit_id } = ncr;
    const done = isDone(ncr);
    return {
      key,
      id: key,
      no: code.replace(/^NCR-0*/, 'N'),
      src: 'part',
      descr,
      dt: KINDS.includes(dtype) ? dtype : 'other',
      qty,
      ncr: code,
      trade: ncr.area_sel === 'all' ? '' : ncr.area_sel,
      unit: `${unit_kind}:${unit_id}`,
      unit_label: label,
      url: `/part.php?pid=${pid}&kind=${unit_kind}&id=${encodeURIComponent(unit_id)}`,
      responsible,
      deadline: ncr.due_on,
      late: !done && isLate(ncr),
      done,
      done_by: ncr.src_done_by ?? ncr.closed_by ?? ncr.verified_by,
      done_at: ncr.src_done_at ?? ncr.closed_at ?? ncr.verified_at,
      done_note: ncr.src_done_note ?? ncr.corrective,
      created_by,
      created_at,
      photos: [],
      n_photos: photos.get(key)?.length,
    };
  });
}

/** Nothing happens to one that is done already. Its part is held back until somebody has looked at the repair. */
export function closeDefect(state: State, pid: number, key: string, user: Account, note: string) {
  const ncr = ofParts(state, pid).find(each => each.key === key);
  if (!ncr || isDone(ncr)) return;
  Object.assign(ncr, { src_done: true, src_done_at: stamp(), src_done_by: user.name, src_done_note: note });
  const visit = { state, user, pid, ncr, rights: rightsOn(user, ncr) };
  saveFix(visit, { note: ncr.fix_note || note, done: 1 });
  askForProof(visit);
}
