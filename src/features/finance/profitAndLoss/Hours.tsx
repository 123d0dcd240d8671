import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { isSet } from '@/core/figures';
import { amountText } from '@/core/numbers';
import { dotted, t } from '@/core/texts';
import { numberText, shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { KpiGrid } from '@/kit/KpiGrid';
import { AlertBox, NoteBox } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { dayText } from '../cashPlan/rules';
import { hourSource } from './Head';
import type { PnlHost } from './host';
import { companyRates, hourlyRate, pnlTargetRow, sourceText } from './model';
import type { OpenPnl } from './Sheets';

type Props = { host: PnlHost; show: (sheet: OpenPnl) => void };

/** How many hours may still be worked for a margin. */
export function Hours({ host, show }: Props) {
  const { data: model, sums, canEdit } = host;
  const warnings = warningsOf(host);
  const rates = companyRates(model);
  return (
    <Panel
      flush
      title={t('İşçilik saatleri')}
      extra={
        canEdit && <Button sm icon="plus" title={t('Kâr hedefi ekle')} onPress={() => show({ sheet: 'target' })} />
      }
    >
      <Sec>
        <View style={styles.head}>
          {warnings.map(text => (
            <AlertBox key={text}>{text}</AlertBox>
          ))}
          {rates && <NoteBox>{rates}</NoteBox>}
          <Tiles host={host} />
        </View>
      </Sec>
      {!model.targets.length && (
        <Sec>
          <TrText style={WT.text}>—</TrText>
        </Sec>
      )}
      {model.targets.map(margin => (
        <Target key={margin} host={host} row={pnlTargetRow(model, sums, margin)} />
      ))}
      <TrText style={[WT.note, styles.note]}>
        {t(
          'Hedef saat = (Toplam gelir − hedef kâr − toplam gider) ÷ saatlik işçilik maliyeti. Kalan saat = hedef saat − harcanan saat. Hafta = kalan saat ÷ haftalık kapasite (kadro × günlük saat × haftalık gün).',
        )}
      </TrText>
    </Panel>
  );
}

function warningsOf({ data: model, sums }: PnlHost) {
  const rate = hourlyRate(model);
  return [
    !sums.contract && t('Proje bedeli girilmemiş — hedef saat hesaplanamaz.'),
    !rate && t('İşçilik saat maliyeti girilmemiş — hedef saat hesaplanamaz.'),
    !model.crew && t('Kadro girilmemiş — hafta/bitiş hesaplanamaz.'),
    !sums.spent &&
      !isSet(sums.cats?.labour?.erp) &&
      t('Harcanan saat girilmemiş — kalan saat ve işçilik maliyeti 0 sayılır.'),
  ].filter(text => typeof text === 'string');
}

function Tiles({ host }: { host: PnlHost }) {
  const { data: model, sums, money } = host;
  const { crew, hpd, dpw } = model;
  const rate = hourlyRate(model);
  const labour = sums.cats?.labour;
  return (
    <KpiGrid
      items={[
        {
          label: t('Harcanan saat'),
          main: [[numberText(sums.spent), 'h']],
          subs: [
            {
              t: dotted(
                `${t('harcanan işçilik')}: ${money(sums.labourSpent)}`,
                hourSource(host),
                isSet(labour?.erp) && sourceText(labour),
              ),
            },
          ],
        },
        {
          label: t('Haftalık kapasite'),
          main: [sums.capWeek > 0 ? [numberText(sums.capWeek), 'h'] : ['—', null, false, true]],
          subs: [
            {
              t: [t('{n} kişi', { n: crew }), `${amountText(hpd)} h`, t('{n} gün', { n: amountText(dpw) })].join(' × '),
            },
          ],
        },
        {
          label: t('Başabaş hedef saat (%0 kâr)'),
          main: [rate > 0 && sums.contract > 0 ? [numberText(sums.forLabour / rate), 'h'] : ['—', null, false, true]],
          subs: [{ t: t('işçiliğe kalan para ÷ saat maliyeti') }],
        },
      ]}
    />
  );
}

type TargetProps = { host: PnlHost; row: ReturnType<typeof pnlTargetRow> };

function Target({ host: { data: model, canEdit, isBusy, money, look, send }, row }: TargetProps) {
  const { p, profitWanted, allowed, targetH, leftH, weeks, endDate, ok, isOver } = row;

  async function remove() {
    let now = model;
    await asSeen({
      shown: model,
      look: async () => {
        now = await look();
        return now;
      },
      read: ({ targets }) => ({ isThere: targets.includes(p) }),
      wanted: { isThere: false },
      // The margins that a colleague has added stay.
      send: () => send('meta_patch', { meta: { pnlTargets: now.targets.filter(each => each !== p) } }),
    });
  }

  const last = weeks ? t('hafta: {n}', { n: shortNumber(weeks, 1) }) : '';
  return (
    <Sec>
      <View style={styles.line}>
        <TrText style={[WT.bodyB, styles.name, isOver && styles.bad]}>{t('%{n} kâr', { n: shortNumber(p, 1) })}</TrText>
        <TrText style={[WT.bodyB, ok && styles.good, isOver && styles.bad]}>
          {t('kalan saat: {n}', { n: numberText(leftH) })}
        </TrText>
      </View>
      <TrText style={WT.note}>
        {dotted(
          `${t('kalan kâr')} ${money(profitWanted)}`,
          `${t('işçilik bütçesi')} ${money(allowed)}`,
          targetH > 0 && `${t('hedef saat')} ${numberText(targetH)} h`,
        )}
      </TrText>
      <TrText style={[WT.text, isOver && styles.bad]}>
        {isOver ? t('aşıldı') : dotted(last, endDate && `${t('bitiş')} ${dayText(endDate)}`) || '—'}
      </TrText>
      {canEdit && <Button sm kind="ghost" title={t('Sil')} disabled={isBusy} onPress={remove} style={styles.remove} />}
    </Sec>
  );
}

const styles = StyleSheet.create({
  head: { gap: 12 },
  line: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  name: { flexGrow: 1 },
  good: { color: W.ok },
  bad: { color: W.red },
  remove: { alignSelf: 'flex-start' },
  note: { padding: 16 },
});
