import { fmtDT, stamp, today } from '../dates';

/** For what the server dates by its arrival: sent on another day, the text begins with the day and time of writing. */
export function dated(text: string, writtenAt: number | string, now = new Date()): string {
  const written = new Date(writtenAt);
  return today(written) === today(now) ? text : [fmtDT(stamp('', written)), text].filter(Boolean).join(' — ');
}
