import { useMemo } from 'react';
import { fmtD, today } from '@/core/dates';
import { upper } from '@/core/order';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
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
  const perDay = ({ perDay }: DailyTarget) => (perDay === null ? '—' : numberText(perDay));
  const isBad = unassigned.length > 0;
  /** Of work that is done; without a part there was none. */
  const allDone = (text: string) => (base.units.length ? text : t('henüz parça yok'));
  const left = (target: DailyTarget) => leftText(target) ?? allDone(t('tamamlandı'));
  return (
    <KpiGrid
      style={{ marginBottom: 0 }}
      items={[
        {
          label: upper(t('Aşama Sayısı')),
          main: [[numberText(stages.length)]],
          subs: [{ t: t('{n} tarihli', { n: numberText(dated.length) }) }],
        },
        {
          label: upper(t('Günlük hedef — imalat / montaj')),
          main: [[`${perDay(shop)} / ${perDay(site)}`, `kg/${t('gün')}`]],
          bad: shop.perDay !== null || site.perDay !== null,
          subs: [
            { t: `${t('İmalat (günlük hedef)')}: ${left(shop)}` },
            { t: `${t('Montaj (günlük hedef)')}: ${left(site)}` },
          ],
        },
        {
          label: upper(t('Tepe İşçi İhtiyacı')),
          main: [peak ? [numberText(peak, 1), t('kişi')] : ['—']],
          subs: [{ t: t('en yoğun hafta') }],
        },
        {
          label: upper(t('Atanmamış')),
          main: [[numberText(unassigned.length)]],
          bad: isBad,
          subs: [{ t: isBad ? t('aşamasız birim var') : allDone(t('tümü planlı')), bad: isBad }],
        },
      ]}
    />
  );
}

/** What the target comes from; null where nothing is left. */
function leftText({ kg, days, end }: DailyTarget) {
  if (!(kg > 0)) return null;
  if (!end) return t('aşamaya bitiş tarihi girin');
  if (end < today()) return t('bitiş tarihi {d} idi', { d: fmtD(end) });
  return dotted(`${numberText(kg)} kg`, t('{n} iş günü', { n: days }), fmtD(end));
}
