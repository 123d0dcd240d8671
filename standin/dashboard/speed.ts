import type { ProjectSpeed, SpeedMode } from '@/features/dashboard/records';
import type { Area } from '@/steel/records';
import { days, hoursOf } from '../daily/days';
import { speedRows } from '../planning/speed/speedRows';
import { speedOf as plannedSpeed, setSpeed } from '../planning/speeds';
import { refuse } from '../protocol';
import type { Account, State } from '../state';
import { store } from '../store';
import { sum } from '../sum';
import { textIn } from '../texts/serverTexts';
import { readFigure } from '../words';
import { focusOf } from './focus';

type Settings = { mode: SpeedMode; split: Record<string, string> };

const settings = store((_, __: number): Settings => ({ mode: 'off', split: {} }));

/** Takes the figures as they were typed. A speed that is shown as it stands keeps its hours. */
export function saveSpeeds(
  state: State,
  user: Account,
  pid: number,
  { targets, ...changed }: Settings & { targets: Record<string, string> },
) {
  const steel = state.steel(pid);
  const typed = Object.entries(targets).map(([key, text]) => ({ key, text, speed: readFigure(user.lang, text) }));
  if (!typed.every(({ speed }) => speed >= 0)) refuse(textIn(user.lang, 'sp.target_bad'));
  for (const { key, text, speed } of typed) {
    const [type = '', area] = key.split(':') as [string, Area];
    if (speed !== Number(plannedSpeed(steel, type, area))) setSpeed(steel, type, area, text && String(speed));
  }
  Object.assign(settings(state, pid), changed);
}

/** What an hour of work brings, with the speeds that the project has set for itself. */
export function speedOf(state: State, user: Account, pid: number): ProjectSpeed {
  const { mode, split } = settings(state, pid);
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
    rows: speedRows(state, pid, user.lang).map(row => ({
      ...row,
      ratio: row.target && row.speed ? row.speed / row.target : null,
    })),
    pool,
    erp_h: { shop: 0, site: 0 },
    general: { shop: pool.shop * (1 - spread), site: pool.site * (1 - spread) },
    can_edit: focusOf(user).can_switch,
    href: `/speed.php?pid=${pid}`,
  };
}
