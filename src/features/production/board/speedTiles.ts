import { toNumber } from '@/core/figures';
import { unitLabel } from '@/core/quantities';
import { t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import type { SpeedRow } from '@/features/dashboard/records';
import type { KpiTile } from '@/kit/KpiGrid';
import type { SpeedReply } from './records';

const isShop = ({ area }: SpeedRow) => area === 'shop';

/** How much of each product type an hour of work brings: the workshop's first, then the site's. */
export function speedTiles({ rows, type_names }: SpeedReply): KpiTile[] {
  const shown = rows.filter(
    // Gratings are no work of the workshop's.
    row => !(isShop(row) && row.type === 'izgara') && (toNumber(row.hours) > 0 || toNumber(row.target)),
  );
  return [...shown.filter(isShop), ...shown.filter(row => !isShop(row))].map(row => {
    const unit = unitLabel(row.unit || 'kg');
    const hours = toNumber(row.hours);
    const area = isShop(row) ? t('İmalat (atölye)') : t('Montaj (şantiye)');
    return {
      label: `${area} · ${type_names[row.type] || row.name || row.type}`,
      main: [[toNumber(row.speed) ? numberText(row.speed, unit === 'kg' ? 0 : 2) : '—', `${unit}/h`]],
      subs: [
        { t: `${numberText(toNumber(row.qty))} ${unit} · ${numberText(hours, hours % 1 ? 1 : 0)} ${t('saat')}` },
        targetLine(row, unit),
      ],
    };
  });
}

function targetLine({ speed, target }: SpeedRow, unit: string) {
  if (!toNumber(target)) return {};
  const text = t('Hedef {v}', { v: `${numberText(target, 2)} ${unit}/h` });
  if (!toNumber(speed)) return { t: text };
  const reached = Math.round((toNumber(speed) / toNumber(target)) * 100);
  return { t: `${text} · ${percentText(reached)}`, good: reached >= 100, bad: reached < 100 };
}
