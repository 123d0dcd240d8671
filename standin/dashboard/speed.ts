import type { ProjectSpeed, SpeedMode } from '../../src/features/dashboard/records';
import { days, hoursOf } from '../daily/days';
import type { Account, State } from '../state';
import { speedRows } from '../steel/overview';
import { store } from '../store';
import { sum } from '../sum';
import { readFigure } from '../words';
import { focusOf } from './focus';

type Settings = { mode: SpeedMode; targets: Record<string, string>; split: Record<string, string> };

export const speedSettings = store((_, __: number): Settings => ({ mode: 'off', targets: {}, split: {} }));

export function setSpeed(state: State, pid: number, changed: Settings) {
  Object.assign(speedSettings(state, pid), changed);
}

/** What an hour of work brings, with the speeds that the project has set for itself. */
export function speedOf(state: State, user: Account, pid: number): ProjectSpeed {
  const { mode, targets, split } = speedSettings(state, pid);
  /** Hours that nobody has booked on a kind of work. */
  const untyped = (area: string) =>
    Math.round(
      sum(
        days(state, pid).filter(day => day.area === area),
        day => hoursOf(day) - sum(day.entries, entry => entry.type_key && entry.hours),
      ),
    );
  const pool = { shop: untyped('shop'), site: untyped('site') };
  const read = (text = '') => readFigure(user.lang, text) || null;
  const spread = sum(Object.values(split), read) / 100;
  return {
    cfg: { mode, split: Object.fromEntries(Object.entries(split).map(([key, share]) => [key, read(share)])) },
    rows: speedRows(state, pid, user.lang).map(row => {
      const own = targets[`${row.type}:${row.area}`];
      const target = own === undefined ? row.target : read(own);
      return { ...row, target, ratio: target && row.speed ? row.speed / target : null };
    }),
    pool,
    erp_h: { shop: 0, site: 0 },
    general: { shop: pool.shop * (1 - spread), site: pool.site * (1 - spread) },
    can_edit: focusOf(user).can_switch,
    href: `/speed.php?pid=${pid}`,
  };
}
