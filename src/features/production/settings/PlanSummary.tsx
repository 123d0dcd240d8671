import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { money, numberText } from '@/core/written';
import { ScrollTable } from '@/kit/ScrollTable';
import type { DataColumn } from '@/kit/tableLines';
import { W, WT } from '@/kit/tables';
import type { SteelProject } from '@/steel/records';
import type { PlanHours } from '@/steel/types';
import { TrText } from '@/ui/TrText';

type Row = { id: string; area: string; kg: string; hours: string; target: string };

/** The planned hours that follow from the types, and what was quoted. */
export function PlanSummary({ hours, project }: { hours: PlanHours; project?: SteelProject | null }) {
  const row = (id: string, area: string, kg: number, planned: number, target: number): Row => ({
    id,
    area,
    kg: numberText(kg),
    hours: numberText(planned, 1),
    target: target > 0 ? numberText(target, 1) : '—',
  });
  const rows: Row[] = [
    row('shop', t('İmalat (atölye)'), hours.kgShop, hours.hShop, hours.tShop),
    row('site', t('Montaj (şantiye)'), hours.kgSite, hours.hSite, hours.tSite),
    { id: 'total', area: t('Toplam'), kg: '—', hours: numberText(hours.hTotal, 1), target: '—' },
  ];
  const column = (key: keyof Row, title: string, width: number): DataColumn<Row> => ({
    key,
    title,
    width,
    num: key !== 'area',
    render: line => <TrText style={line.id === 'total' ? WT.bodyB : WT.text}>{line[key]}</TrText>,
  });
  return (
    <View style={styles.summary}>
      <TrText role="heading" style={WT.h3}>
        {t('Plan Saat Özeti')}
      </TrText>
      <TrText style={WT.note}>
        {t(
          'Bu tablo girilmez, yukarıdaki birim norm saatlerden hesaplanır. Bir birimin saati, iş adımı ağırlıklarının fazlarına göre atölye ve şantiye arasında paylaşılır. Panodaki plan saat ve kg/saat hedefi de buradan gelir.',
        )}
      </TrText>
      <ScrollTable
        sticky={false}
        variant="setup"
        rows={rows}
        columns={[
          column('area', t('Alan'), 98),
          column('kg', `${t('Kapsam')} (kg)`, 74),
          column('hours', t('Plan saat'), 104),
          column('target', t('Hedef kg/saat'), 78),
        ]}
      />
      <TrText style={WT.text}>
        {t('Teklif referansı')}: {quotation(project)}
      </TrText>
    </View>
  );
}

function quotation(project?: SteelProject | null): string {
  const { quoteLabour, quoteMaterial, meta } = project ?? {};
  if (!(toNumber(quoteLabour) > 0)) return t('projeye bağlı teklif yok (Projeler › Düzenle)');
  const amount = (value: unknown) => money(toNumber(value), 'whole', meta?.priceUnit);
  return `${amount(quoteLabour)} ${t('işçilik')} · ${amount(quoteMaterial)} ${t('malzeme')}`;
}

const styles = StyleSheet.create({
  summary: { gap: 8, paddingTop: 16, borderTopWidth: 1, borderTopColor: W.ln2 },
});
