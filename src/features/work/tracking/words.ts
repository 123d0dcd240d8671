import { upper } from '@/core/order';
import { t } from '@/core/texts';
import { percentText } from '@/core/written';
import type { TrackingUnit } from '@/steel/units';

/** "ST-17 — Torrahmen" */
export const unitTitle = ({ label, descr }: Pick<TrackingUnit, 'label' | 'descr'>) =>
  [label, descr].filter(Boolean).join(' — ');

export const kindText = ({ kind, n }: Pick<TrackingUnit, 'kind' | 'n'>) =>
  kind === 'group' ? t('grup · {n} parça', { n }) : t('poz');

/** How far a part is, of what it can reach. */
export const unitPct = ({ total, cap }: Pick<TrackingUnit, 'total' | 'cap'>, decimals = 0) =>
  percentText((total / cap) * 100, decimals);

export const phaseTitle = (phase: string) =>
  ({
    satinalma: upper(t('Satın alma')),
    imalat: t('İMALAT'),
    kaplama: t('BOYA / KAPLAMA'),
    saha: t('SAHA MONTAJI'),
  })[phase] ?? upper(phase);
