import { sum } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { recordName, shortHours } from '../dayForm';
import type { BusyElsewhere, DayRecord } from '../records';
import { absenceText, certText } from './presentOk';

/** What a foreman should know of someone before he counts on him. */
export type Flag = { text: string; tone: 'late' | 'soon'; detail: string };

const placeText = (here: number, work: BusyElsewhere) =>
  `${work.pid === here ? dotted(recordName(work), work.sub) : work.label} ${shortHours(work.h)}`;

export function flagsOf({ absent, cert_warn, busy }: DayRecord, pid: number, worker: string): Flag[] {
  const flags: Flag[] = [];
  const away = absent[worker]?.[0];
  if (away) flags.push({ text: absenceText(away), tone: 'soon', detail: away.note ?? '' });
  const cert = cert_warn[worker];
  if (cert) {
    const isBad = cert.level === 'bad';
    flags.push({
      text: wt(isBad ? 'day.cert_bad' : 'day.cert_warn'),
      tone: isBad ? 'late' : 'soon',
      detail: certText(cert),
    });
  }
  const elsewhere = busy[worker] ?? [];
  if (elsewhere.length) {
    flags.push({
      text: wt('day.busy', { h: shortHours(sum(elsewhere, ({ h }) => h)) }),
      tone: 'soon',
      detail: elsewhere.map(entry => placeText(pid, entry)).join(', '),
    });
  }
  return flags;
}
