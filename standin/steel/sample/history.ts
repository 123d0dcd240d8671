import { workday, workdaysBetween } from '../../days';
import { type Leaf, type Unit, unitsOf } from '../figures';
import { record } from '../marks';
import type { Steel } from '../records';
import { seeded } from './random';

/** Who reports the steps of a phase. */
const REPORTER = { satinalma: 'Okan Şimşek', imalat: 'Jonas Reuter', kaplama: 'Jonas Reuter', saha: 'Emre Çağlayan' };

const INSPECTOR = 'Ingrid Löwenstein';

/** When a part's work is done, in working days from the start of its fabrication. */
const SPANS = { order: [-25, -3], shop: [0, 14], site: [22, 30] } as const;

type Span = keyof typeof SPANS;
type Entry = Parameters<typeof record>[3] & { unit: Unit };

const spanOf = ({ phase, area }: Leaf): Span => (phase === 'satinalma' ? 'order' : area);

/** When each step of a unit begins and ends: within their span they follow one another by their weight. */
function daysOf({ leaves, record }: Unit, shift: Record<Span, number>) {
  const work = { order: 0, shop: 0, site: 0 };
  for (const leaf of leaves) work[spanOf(leaf)] += leaf.weight;
  const done = { order: 0, shop: 0, site: 0 };
  return leaves.map(leaf => {
    const span = spanOf(leaf);
    const [from, to] = SPANS[span];
    const dayNow = () => {
      const days = Math.round((done[span] / work[span]) * (to - from));
      return workday(record.plan_start ?? '', shift[span] + from + days);
    };
    const begins = dayNow();
    done[span] += leaf.weight;
    return { leaf, begins, ends: dayNow() };
  });
}

/** What has been done so far: the workshop is ahead of its plan, the site on time, but for one zone. */
export function fillHistory(steel: Steel, today: string, lateZone = '') {
  const random = seeded(2417);
  const upTo = (days: number) => Math.floor(random() * days);
  const yesterday = workday(today, -1);
  const entries: Entry[] = [];
  let sentBack = 0;

  for (const unit of unitsOf(steel)) {
    const isLate = unit.record.zone === lateZone;
    const shift = { order: -2, shop: -4 - upTo(3), site: isLate ? 32 + upTo(6) : -upTo(3) };
    for (const { leaf, begins, ends } of daysOf(unit, shift)) {
      if (begins > yesterday) continue;
      const isCheck = leaf.key === 'kal';
      const isOver = ends <= yesterday;
      const part = workdaysBetween(begins, yesterday) / workdaysBetween(begins, ends);
      const day = isOver ? ends : yesterday;
      const entry: Entry = {
        unit,
        step_key: leaf.key,
        work_date: day,
        source: 'app',
        reason: '',
        pct: isOver ? 100 : 5 + Math.round(part * 18) * 5,
        done_at: isOver ? day : null,
        changed_at: `${day} ${new Date((7 + random() * 10) * 3_600_000).toISOString().slice(11, 16)}`,
        changed_by: isCheck ? INSPECTOR : REPORTER[leaf.phase],
      };
      entries.push(entry);
      const isFresh = workdaysBetween(day, yesterday) < 10;
      if (isCheck && isOver && isFresh && sentBack < 2 && unit.kind === 'group') {
        // The inspector sends it back to the welders, and everything after that waits.
        sentBack++;
        const weld = { step_key: 'kay_ana', pct: 70, done_at: null, changed_at: `${day} 17:40` };
        Object.assign(entry, { ...weld, reason: 'Naht nachschweißen' });
        break;
      }
    }
  }
  entries.sort((a, b) => (a.changed_at < b.changed_at ? -1 : 1));
  for (const { unit, ...entry } of entries) record(steel, unit.kind, unit.record.id, entry);
}
