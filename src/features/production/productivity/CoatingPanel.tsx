import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import type { SteelBase } from '@/steel/model';
import { coatingName } from '@/steel/names';
import { coatingsOf } from './sums';
import { Result, TablePanel } from './TablePanel';

export function CoatingPanel({ base }: { base: SteelBase }) {
  'use memo';
  return (
    <TablePanel
      title={t('BOYA / KAPLAMA TAKİBİ')}
      lead={t(
        "Yüzey alanı Stückliste'deki Fläche m² sütunundan gelir. Alan bilgisi olmayan parçalarda m² hesaplanamaz — kg gösterilir, uydurulmaz.",
      )}
      rows={coatingsOf(base)}
      columns={[
        {
          key: 'coating',
          title: t('KAPLAMA'),
          width: 130,
          render: ({ coating }) => coatingName(coating) || t('Tanımsız'),
        },
        { key: 'n', title: t('BİRİM'), width: 110, num: true, render: ({ n }) => numberText(n) },
        { key: 'm2', title: t('ALAN M²'), width: 110, num: true, render: ({ m2 }) => numberText(m2, 1) },
        { key: 'pm2', title: t('BOYANAN M²'), num: true, render: ({ pm2 }) => numberText(pm2, 1) },
        { key: 'kg', title: 'KG', width: 100, num: true, render: ({ kg }) => numberText(kg) },
        { key: 'dkg', title: t('TAMAMLANAN KG'), num: true, render: ({ dkg }) => numberText(dkg) },
        {
          key: 'pct',
          title: '%',
          width: 90,
          num: true,
          render: ({ kg, dkg }) => <Result>{kg > 0 ? numberText((dkg / kg) * 100, 1) : '—'}</Result>,
        },
      ]}
    />
  );
}
