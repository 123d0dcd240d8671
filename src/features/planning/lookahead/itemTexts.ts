import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { LookaheadData, LookaheadItem } from './records';

/** "Profilstahl · Montage · Teileplan" */
export function kindText({ src, type_key, phase, date_src }: LookaheadItem, types: LookaheadData['type_names']) {
  if (src === 'sch') return wt('la.sch');
  const key = type_key ?? '';
  return dotted(types[key] || key, phase && wt(`la.ph_${phase}`), date_src && wt(`la.src_${date_src}`));
}

export const stageText = ({ stage }: LookaheadItem) => String(stage ?? '') && `${wt('la.stage')} ${stage}`;

export const hrefOf = (pid: number, { src, kind, id }: LookaheadItem) =>
  src === 'part' ? `/part.php?pid=${pid}&kind=${kind}&id=${encodeURIComponent(id)}` : `/schedule.php?pid=${pid}`;
