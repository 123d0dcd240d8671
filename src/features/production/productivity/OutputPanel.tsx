import { StyleSheet } from 'react-native';
import { unitLabel } from '@/core/quantities';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import { TrText } from '@/ui/TrText';
import { type Output, outputOf, type WorkArea } from './sums';
import { Result, TablePanel } from './TablePanel';

type Props = {
  base: SteelBase;
  /** Of a period, by area; null while they aren't known. */
  hours: ReadonlyMap<string, number> | null;
  /** The period is the whole project: only then do hours and quantities belong together. */
  isWhole: boolean;
};

/** What was made in workshop and site, set against the hours booked there. */
export function OutputPanel({ base, hours, isWhole }: Props) {
  'use memo';
  const areaName: Record<WorkArea, string> = { imalat: t('İmalat (atölye)'), montaj: t('Montaj (saha)') };
  function rate({ area, qty, unit }: Output) {
    const booked = isWhole && hours?.get(area);
    return booked ? `${numberText(qty / booked, 2)} ${unitLabel(unit)}/${t('sa')}` : '—';
  }
  return (
    <TablePanel
      title={t('ALAN BAZINDA ÜRETKENLİK')}
      lead={t(
        'İmalat ve montaj adam-saatleri AYRI değerlendirilir. Pay, ilerleme yüzdesinden türetilen miktardır — ölçülmüş kesin üretim değil. Satın alma ve sevkiyat yüzdeleri üretim hızına katılmaz.',
      )}
      empty={t('Bu dönemde kayıt yok.')}
      rows={outputOf(base)}
      columns={[
        {
          // One column, so that a row keeps its whole name while the figures scroll.
          key: 'name',
          title: `${t('ALAN')} / ${t('İŞ TÜRÜ')}`,
          width: 144,
          render: ({ area, type_name }) => (
            <>
              <TrText style={WT.cap}>{areaName[area]}</TrText>
              <TrText style={WT.text}>{type_name}</TrText>
            </>
          ),
        },
        {
          key: 'qty',
          title: t('İLERLEMEYE KARŞILIK GELEN MİKTAR'),
          width: 184,
          num: true,
          render: ({ qty, unit }) => amount(qty, unit),
        },
        {
          key: 'hours',
          title: t('ADAM-SAAT'),
          width: 130,
          num: true,
          render: ({ area }) => numberText(hours && (hours.get(area) ?? 0), 1),
        },
        {
          key: 'rate',
          title: t('ÜRETKENLİK'),
          width: 126,
          num: true,
          render: row => <Result>{rate(row)}</Result>,
        },
      ]}
    >
      <TrText style={[WT.note, styles.note]}>
        {isWhole
          ? t(
              'Ağırlıktan yalnız alanın payı sayılır ve alanın bütün saatlerine bölünür. Öteki sayfalar bütün ağırlığı sayar; oradaki hızlar bu yüzden daha yüksektir.',
            )
          : t('Miktarlar bütün projenindir; üretkenlik bu yüzden yalnız “Tüm proje” için gösterilir.')}
      </TrText>
    </TablePanel>
  );
}

const styles = StyleSheet.create({ note: { paddingHorizontal: 16, paddingVertical: 10 } });

export const amount = (qty: number, unit: string) => `${numberText(qty, 1)} ${unitLabel(unit)}`;
