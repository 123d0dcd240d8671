import { useMemo } from 'react';
import { fmtD, today } from '@/core/dates';
import { f0 } from '@/core/figures';
import { num } from '@/core/numbers';
import { upper } from '@/core/order';
import { dotted, t } from '@/core/texts';
import { KpiGrid } from '@/kit/KpiGrid';
import type { SteelBase } from '@/steel/model';
import type { StagePlan } from './plan';
import { type DailyTarget, dailyTarget } from './target';

export function PlanTiles({ base, plan }: { base: SteelBase; plan: StagePlan }) {
  const { stages, dated, weeks, unassigned } = plan;
  const now = today();
  const [shop, site] = useMemo(
    () => [dailyTarget(base, 'imalat', now), dailyTarget(base, 'montaj', now)] as const,
    [base, now],
  );
  const peak = Math.max(0, ...weeks.map(({ workers }) => workers));
  const perDay = ({ perDay }: DailyTarget) => (perDay === null ? '—' : f0(perDay));
  const isBad = unassigned.length > 0;
  return (
    <KpiGrid
      style={{ marginBottom: 0 }}
      items={[
        {
          label: upper(t('Aşama Sayısı')),
          main: [[f0(stages.length)]],
          subs: [{ t: t('{n} tarihli', { n: f0(dated.length) }) }],
        },
        {
          label: upper(t('Günlük hedef — imalat / montaj')),
          main: [[`${perDay(shop)} / ${perDay(site)}`, `kg/${t('gün')}`]],
          bad: shop.perDay !== null || site.perDay !== null,
          subs: [
            { t: `${t('İmalat (günlük hedef)')}: ${leftText(shop)}` },
            { t: `${t('Montaj (günlük hedef)')}: ${leftText(site)}` },
          ],
        },
        {
          label: upper(t('Tepe İşçi İhtiyacı')),
          main: [peak ? [num(peak, 1), t('kişi')] : ['—']],
          subs: [{ t: t('en yoğun hafta') }],
        },
        {
          label: upper(t('Atanmamış')),
          main: [[f0(unassigned.length)]],
          bad: isBad,
          subs: [{ t: isBad ? t('aşamasız birim var') : t('tümü planlı'), bad: isBad }],
        },
      ]}
    />
  );
}

/** What the target comes from. */
function leftText({ kg, perDay, days, end }: DailyTarget) {
  if (!(kg > 0)) return t('tamamlandı');
  if (perDay === null) return t('aşamaya bitiş tarihi girin');
  return dotted(`${f0(kg)} kg`, t('{n} iş günü', { n: days }), fmtD(end));
}
