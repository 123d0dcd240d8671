import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { askSafety, type SafetySet } from '../requests';
import { isOpen } from '../rules';

/** The last year before the shown one that has open incidents, else a later one. */
async function findYear({ view, year, years }: SafetySet): Promise<number | undefined> {
  const others = years.filter(each => each !== year).sort((a, b) => Number(a > year) - Number(b > year) || b - a);
  for (const other of others) {
    const { incidents } = await askSafety({ ...view, year: other }, 'list');
    if (incidents.some(isOpen)) return other;
  }
}

type Props = { set: SafetySet; onYear: (year: number) => void };

/** The list holds one year, but what is open doesn't end with it. */
export function OpenElsewhere({ set, onYear }: Props) {
  const n = toNumber(set.stats.open_incidents) - set.incidents.filter(isOpen).length;
  async function go() {
    const year = await findYear(set);
    if (year) onYear(year);
  }
  return n > 0 && <Button iconRight icon="next" title={t('Diğer yıllarda açık: {n}', { n })} onPress={go} />;
}
