import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { isSet, toNumber } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText, shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { KpiGrid } from '@/kit/KpiGrid';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import type { PnlHost } from './host';
import { hourlyRate, sourceText } from './model';
import type { OpenPnl } from './Sheets';
import { moneyText, shortText } from './words';

type Props = { host: PnlHost; show: (sheet: OpenPnl) => void };

/** The contract, how the work is planned, and what is left. */
export function Head({ host, show }: Props) {
  const { pid, data: model, sums, canEdit, money } = host;
  const { crew, hpd, dpw, costs } = model;
  const rate = hourlyRate(model);
  const { contract } = sums;
  const hours = costs?.hours;

  async function openContract() {
    const question = t('Proje bedeli şu an {v}. Bu sözleşme tutarıdır, normalde değişmez.', { v: money(contract) });
    const more = t('Gerçekten değiştirmek istiyor musun?');
    if (!contract || (await confirm(t('Proje bedeli'), `${question}\n\n${more}`, t('Değiştir'))))
      show({ sheet: 'contract' });
  }

  return (
    <>
      <Panel bodyStyle={styles.body}>
        <View style={styles.contract}>
          <View style={styles.price}>
            <TrText style={WT.note}>{t('Proje bedeli')}</TrText>
            <TrText style={WT.h2}>{contract ? money(contract) : '—'}</TrText>
            {!!shortText(contract) && <TrText style={WT.note}>{shortText(contract)}</TrText>}
          </View>
          {canEdit && (
            <Button
              icon={contract ? 'edit' : 'plus'}
              title={contract ? t('Düzenle') : t('Proje bedelini gir')}
              onPress={openContract}
            />
          )}
        </View>
        <FactList>
          <Fact half label={t('İşçilik, saat başına')} value={rate ? moneyText(model, rate, 'exact') : '—'} />
          <Fact half label={t('Kadro')} value={crew ? String(crew) : '—'} />
          <Fact half label={t('Günde saat')} value={shortNumber(hpd, 3)} />
          <Fact half label={t('Haftada gün')} value={shortNumber(dpw, 3)} />
        </FactList>
        {canEdit && (
          <Row>
            <Button icon="edit" title={t('Planı düzenle')} onPress={() => show({ sheet: 'plan' })} />
          </Row>
        )}
        <TrText style={WT.text}>
          {`${t('Harcanan saat')}: ${hours ? `${numberText(hours.total)} h` : '—'}`}
          {hours && <TrText style={WT.note}>{`  ${hourSource(host)}`}</TrText>}
        </TrText>
        {hours && <MoreLink title={t('Elle saat gir')} href={`/daily_work.php?pid=${pid}#/elle`} />}
      </Panel>
      <Tiles host={host} />
    </>
  );
}

/** Where the hours were written down. */
export function hourSource({ data: { costs } }: PnlHost) {
  const { sys, erp } = costs?.hours ?? {};
  if (!costs) return t('elle girildi');
  return toNumber(erp) > 0
    ? t('Sistem {s} sa · ERP {e} sa', { s: numberText(sys), e: numberText(erp) })
    : t('günlük kayıtlardan');
}

function Tiles({ host: { sums, ledger, money } }: { host: PnlHost }) {
  const { revenue, contract, revExtra, costFix, costExp, labourSpent, cats } = sums;
  const { balNow, balAfterExpected } = ledger;
  // Its sign in small letters would take a line of its own on a narrow phone.
  const big = (value: number) => [[money(value)]] as const;
  const { labour, ...others } = cats ?? {};
  const isBooked = Object.values(others).some(({ erp }) => isSet(erp));
  const extra = revExtra ? ` + ${t('ekstra')} ${money(revExtra)}` : '';
  const source = isSet(labour?.erp) ? ` (${sourceText(labour)})` : '';
  return (
    <KpiGrid
      style={styles.tiles}
      items={[
        {
          label: t('Toplam gelir'),
          main: big(revenue),
          subs: [{ t: `${t('sözleşme')} ${money(contract)}${extra}` }],
        },
        {
          label: t('Bugüne kadar gider'),
          main: big(costFix + labourSpent),
          subs: [
            {
              t: `${cats ? t('işçilik dışı') : t('Kesin')} ${money(costFix)} + ${t('işçilik')} ${money(labourSpent)}${source}`,
            },
            { t: isBooked ? t('ERP dahil') : '' },
          ],
        },
        {
          label: t('Şu an kalan'),
          main: big(balNow),
          bad: balNow <= 0,
          subs: [{ t: shortText(balNow) }, { t: t('gelir − kesin gider − harcanan işçilik') }],
        },
        {
          label: t('Beklenen giderden sonra kalan'),
          main: big(balAfterExpected),
          bad: balAfterExpected <= 0,
          subs: [{ t: `${t('Beklenen')}: ${money(costExp)}` }],
        },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  contract: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 10 },
  price: { flexGrow: 1, gap: 2 },
  tiles: { marginBottom: 0 },
});
