import { isDay } from '@/core/dates';
import { store } from '@/core/deviceStore';
import { userId } from '@/core/session/ownWork';
import type { WorkLogReply } from './records';

/** Empty texts narrow nothing. */
export type WorkLogFilters = {
  from: string;
  to: string;
  who: string;
  step: string;
  area: string;
};

export const emptyWorkFilters = (): WorkLogFilters => ({ from: '', to: '', who: '', step: '', area: '' });

/** What can be used of filters that were kept by some earlier version, or of anything else. */
export function workFilters(value: unknown): WorkLogFilters {
  const given = Object(value) as Record<string, unknown>;
  const text = (name: keyof WorkLogFilters) => (typeof given[name] === 'string' ? given[name] : '');
  const [from, to, area] = [text('from'), text('to'), text('area')];
  return {
    from: isDay(from) ? from : '',
    to: isDay(to) ? to : '',
    who: text('who'),
    step: text('step'),
    area: ['shop', 'site'].includes(area) ? area : '',
  };
}

/** Without a step or an area that this project doesn't have: the filters were chosen in another one. */
export function fittingFilters(filters: WorkLogFilters, { steps, areas }: WorkLogReply): WorkLogFilters {
  return {
    ...filters,
    step: steps.some(({ key }) => key === filters.step) ? filters.step : '',
    area: areas.some(area => area === filters.area) ? filters.area : '',
  };
}

export function workLogQuery(pid: number, filters: WorkLogFilters, page = 1): string {
  const { from, to, who, step, area } = workFilters(filters);
  const query = Object.entries({ from, to, who, step, area, page: Math.max(1, Number(page) || 1) });
  const pairs = query.map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return `/api/work.php?a=log&pid=${encodeURIComponent(pid)}&${pairs.join('&')}`;
}

const KEY = 'hg_wlog_f';

/** The filters that were chosen last on this phone, if it was by the same user: they name people. */
export function readFilters(): WorkLogFilters {
  try {
    const { user, ...filters } = JSON.parse(store.getNow(KEY) || '{}');
    return user === userId() ? workFilters(filters) : emptyWorkFilters();
  } catch {
    return emptyWorkFilters();
  }
}

export const keepFilters = (filters: WorkLogFilters) => store.set(KEY, JSON.stringify({ ...filters, user: userId() }));
