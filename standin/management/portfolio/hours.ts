import type { PortfolioProject } from '@/features/management/portfolio/records';
import { days, hoursOf } from '../../daily/days';
import { costLines } from '../../finance/costs';
import type { State } from '../../state';
import { sum } from '../../sum';
import type { Speech } from '../../words';
import type { ProjectFigures } from '../projects';

type HoursCell = 'hours_txt' | 'hours_src_txt' | 'co_h' | 'eff_txt' | 'eff_bad' | 'fc_hours_txt' | 'fc_hours_bad';

/** How many hours were worked, what they have brought, and how many it will be. */
export function hoursCell(state: State, project: ProjectFigures, words: Speech): Pick<PortfolioProject, HoursCell> {
  const { say, percent } = words;
  const { id, hours, planHours, pct } = project;
  const inHours = (value: number) => `${words.figure(value)} ${say('sa', 'Std.', 'h')}`;
  const byHand = sum(costLines(state, id), line => line.src === 'hours' && line.hours);
  // Booked on the numbers of change orders.
  const extra = sum(days(state, id), day => day.sub && hoursOf(day));
  const earned = (planHours * pct) / 100;
  const efficiency = hours && earned ? percent((100 * earned) / hours) : '';
  const atEnd = hours + planHours - earned;
  const parts = [
    planHours && `Plan ${inHours(planHours)}`,
    byHand && say(`elle ${inHours(byHand)}`, `von Hand ${inHours(byHand)}`, `by hand ${inHours(byHand)}`),
  ];
  return {
    hours_txt: inHours(hours),
    hours_src_txt: parts.filter(Boolean).join(' · '),
    co_h: extra
      ? say(`ek işler ${inHours(extra)}`, `Nachträge ${inHours(extra)}`, `change orders ${inHours(extra)}`)
      : '',
    eff_txt: efficiency && say(`Verim ${efficiency}`, `Leistung ${efficiency}`, `Efficiency ${efficiency}`),
    eff_bad: earned < 0.9 * hours,
    fc_hours_txt: planHours
      ? say(`Tahmin ${inHours(atEnd)}`, `Prognose ${inHours(atEnd)}`, `Forecast ${inHours(atEnd)}`)
      : '',
    fc_hours_bad: atEnd > 1.05 * planHours,
  };
}
