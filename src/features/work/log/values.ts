import { fmtD, fmtDT } from '@/core/dates';
import { asNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import { workPercent } from '../units/prefs';
import type { WorkLogEntry } from './records';

/** An entry as the log writes it. */
export function workLogValues({ gone, no, old, new: now, at, day, kg, nc, area }: WorkLogEntry) {
  const weight = asNumber(kg);
  return {
    part: gone ? wt('hg.wl_gone') : (no ?? ''),
    before: workPercent(old),
    after: workPercent(now),
    at: fmtDT(at) || '—',
    day: day && day !== at?.slice(0, 10) ? wt('hg.wl_day_v', { d: fmtD(day) }) : '',
    kg: weight === null ? wt('hg.wl_nocount') : `${weight > 0 ? '+' : ''}${numberText(weight, 1)} kg`,
    noCount: weight === null ? wt(nc === 'src' ? 'hg.wl_nocount_t' : 'hg.wl_nocount_s') : '',
    area: area === 'site' || area === 'shop' ? wt(`common.${area}`) : '',
  };
}
