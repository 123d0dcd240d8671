import { num } from '@/core/numbers';
import { t } from '@/core/texts';
import { unitLabel } from '../figures';
import type { SteelBase } from '../model';
import { outputOf, type WorkArea } from './sums';
import { Result, TablePanel } from './TablePanel';

type Props = { base: SteelBase; hours: ReadonlyMap<string, number> };

/** What was made in workshop and site, set against the hours booked there. */
export function OutputPanel({ base, hours }: Props) {
  'use memo';
  const areaName: Record<WorkArea, string> = { imalat: t('İmalat (atölye)'), montaj: t('Montaj (saha)') };
  const rows = outputOf(base).map(row => ({ ...row, hours: hours.get(row.area) ?? 0 }));
  return (
    <TablePanel
      title={t('ALAN BAZINDA ÜRETKENLİK')}
      lead={t(
        'İmalat ve montaj adam-saatleri AYRI değerlendirilir. Pay, ilerleme yüzdesinden türetilen miktardır — ölçülmüş kesin üretim değil. Satın alma ve sevkiyat yüzdeleri üretim hızına katılmaz.',
      )}
      empty={t('Bu dönemde kayıt yok.')}
      rows={rows}
      columns={[
        { key: 'area', title: t('ALAN'), width: 110, render: ({ area }) => areaName[area] },
        { key: 'type_name', title: t('İŞ TÜRÜ'), width: 110 },
        {
          key: 'qty',
          title: t('İLERLEMEYE KARŞILIK GELEN MİKTAR'),
          width: 150,
          num: true,
          render: ({ qty, unit }) => amount(qty, unit),
        },
        { key: 'hours', title: t('ADAM-SAAT'), width: 110, num: true, render: row => num(row.hours, 1) },
        {
          key: 'rate',
          title: t('ÜRETKENLİK'),
          width: 130,
          num: true,
          render: row => <Result>{row.hours ? rate(row.qty / row.hours, row.unit) : '–'}</Result>,
        },
      ]}
    />
  );
}

export const amount = (qty: number, unit: string) => `${num(qty, 1)} ${unitLabel(unit)}`;

const rate = (value: number, unit: string) => `${num(value, 2)} ${unit === 'm2' ? 'm²' : unit}/${t('sa')}`;
