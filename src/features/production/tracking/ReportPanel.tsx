import { Pressable, StyleSheet, View } from 'react-native';
import { upper } from '@/core/order';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { openSite } from '@/shell/links/openHref';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';

const reportCards = () => [
  [t('Proje Özeti'), t('Genel ilerleme, iş türü dağılımı, faz durumu')],
  [t('İş Takip Listesi'), t('Tüm takip birimleri ve adım yüzdeleri')],
  [t('Malzeme İhtiyaç Listesi'), t('Poz no bazında toplam adet ve kg')],
  [t('Aşama Planı'), t('Aşamalar, tarihler, işçi ihtiyacı')],
  [t('Kapanış Raporu'), t('Plan / gerçek: saat, kg / saat, maliyet, kâr — yönetici özeti')],
  [
    t('Progress raporu — iç / müşteri'),
    t("KPI'lar, tablolar ve her parçanın adım adım ilerlemesi; müşteri sürümünde saat yok, imza bloğu var"),
  ],
];

/** The platform prints its reports from one page, whichever is wanted. */
export function ReportPanel({ pid }: { pid: number }) {
  const open = () => openSite(`/project.php?id=${pid}&tab=prog`);
  return (
    <Panel title={upper(t('PDF Raporlama'))} bodyStyle={styles.content}>
      <TrText style={WT.text}>
        {t('Raporlar yazdırma penceresinde açılır; oradan PDF olarak kaydedebilirsiniz. Renkler yazdırmada korunur.')}
      </TrText>
      {reportCards().map(([title, text]) => (
        // A screen reader finds the button inside.
        <Pressable
          key={title}
          accessible={false}
          focusable={false}
          onPress={open}
          style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        >
          <View style={styles.texts}>
            <TrText style={styles.title}>{title}</TrText>
            <TrText style={WT.note}>{text}</TrText>
          </View>
          <Button sm title={t('Yazdır / PDF')} a11y={`${title}: ${t('Yazdır / PDF')}`} onPress={open} />
        </Pressable>
      ))}
      <Button sm title={t('PDF Rapor')} onPress={open} style={styles.last} />
    </Panel>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12 },
  card: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
  },
  pressed: { backgroundColor: W.quiet },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 180 * letterScale(), gap: 2 },
  title: { ...WT.body, fontFamily: F.sb, fontSize: 16 },
  last: { alignSelf: 'flex-start' },
});
