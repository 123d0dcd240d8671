/*
 * Shows the costs by category twice: first against their budgets, with charts, then by where each
 * figure comes from, along with the ERP entries. The sums arrive ready in the host, so little is
 * calculated here. Sheets are only asked for through `show`, and whoever passes it opens them. The
 * one change made here is the deletion of an ERP entry, which goes from a question through
 * `decide` to the server.
 */
import { StyleSheet, View } from 'react-native';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { sum, toNumber } from '@/core/figures';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted, t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { EmptyText } from '@/kit/notices';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { CostBudget, CostDist, CostMonthly } from '@/shared/charts/CostCharts';
import { TrText } from '@/ui/TrText';
import { dayText } from '../cashPlan/rules';
import type { PnlHost } from './host';
import { type CentreSums, hourlyRate, pnlCatData, sourceText } from './model';
import { COST_CATEGORIES, type ErpEntry } from './records';
import type { OpenPnl } from './Sheets';
import { categoryText, currencyOf, moneyText } from './words';

type Props = { host: PnlHost; show: (sheet: OpenPnl) => void };

/** What each category has cost of its budget, and where the figures come from. */
export function Centres({ host, show }: Props) {
  const { data: model, sums, canEdit, money } = host;
  const data = pnlCatData(model, sums);
  // Returning here leaves out the sources as well, so they never appear without the panel above
  // them.
  if (!data) {
    return (
      <Panel title={t('Kategoriye göre maliyet')}>
        <EmptyText>{t('Maliyet hesabı yüklenemedi.')}</EmptyText>
      </Panel>
    );
  }
  // A missing total becomes 0, which means no budget. The lead then uses its other text, and
  // nothing is divided by 0. With 60,000 spent of 80,000 it says 75 % and 20,000 left. With 90,000
  // spent, the rest is -10,000.
  const budget = toNumber(data.budget_total);
  // The charts get the same data as the rows below them, plus the currency, in a copy that leaves
  // `data` as it is.
  const costs = { ...data, cur: currencyOf(model) };
  const v = money(data.total);
  // The line under a category joins only the parts that apply to it. If none does, it says that
  // there is no budget. An overrun turns both the amount and this line red.
  return (
    <>
      <Panel
        flush
        title={t('Kategoriye göre maliyet')}
        lead={
          budget
            ? dotted(
                t('Toplam maliyet {v} · bütçe {b} (%{p})', {
                  v,
                  b: money(budget),
                  p: numberText((data.total / budget) * 100),
                }),
                `${t('kalan')} ${money(budget - data.total)}`,
              )
            : t('Toplam maliyet {v} · bütçe girilmemiş (aşağıdan kategori başına girin)', { v })
        }
        extra={canEdit && <Button sm icon="edit" title={t('Bütçeler')} onPress={() => show({ sheet: 'budgets' })} />}
      >
        <Sec title={t('Bütçeye göre')}>
          <CostBudget costs={costs} />
        </Sec>
        <Sec title={t('Dağılım')}>
          <CostDist costs={costs} />
        </Sec>
        <Sec title={t('Aylara göre')}>
          <CostMonthly costs={costs} />
        </Sec>
        {data.rows.map(row => (
          <Sec key={row.code}>
            <View style={styles.line}>
              <TrText style={[WT.bodyB, styles.name]}>{categoryText(model, row.code)}</TrText>
              <TrText style={[WT.bodyB, row.over && styles.bad]}>{money(row.used)}</TrText>
            </View>
            <TrText style={[WT.note, row.over && styles.bad]}>
              {dotted(
                row.budget > 0 && `${t('Bütçe')} ${money(row.budget)}`,
                row.budget_pct !== null && percentText(row.budget_pct),
                row.over && t('bütçe aşıldı'),
                row.budget > 0 && `${t('kalan')} ${money(row.budget - row.used)}`,
                row.expected !== 0 && `${t('Beklenen')} ${money(row.expected)}`,
              ) || t('bütçe yok')}
            </TrText>
          </Sec>
        ))}
        <TrText style={[WT.note, styles.note]}>
          {t(
            'Bütçe kategori başına girilir (boş = bütçe yok). Kullanılan = kesin giderler + satın alma + işçilik, ERP kuralıyla — Yönetim sayfası ve genel bakışla aynı rakam.',
          )}
        </TrText>
      </Panel>
      <Sources host={host} show={show} />
    </>
  );
}

/**
 * The rows follow the order of `COST_CATEGORIES` and skip a category without sums, while the total
 * adds up all that `sums.cats` holds. The sheet for ERP costs opens empty from the button above,
 * and with its entry from a row.
 */
function Sources({ host, show }: Props) {
  const { data: model, sums, canEdit, money } = host;
  // Without sums there are no rows and the total is 0. Without entries the note for an empty list
  // appears.
  const cats = sums.cats ?? {};
  const entries = model.costs?.erp_rows ?? [];
  return (
    <Panel
      flush
      title={t('Rakamların kaynağı')}
      extra={canEdit && <Button sm icon="plus" title={t('ERP maliyeti ekle')} onPress={() => show({ sheet: 'erp' })} />}
    >
      {COST_CATEGORIES.map(code => cats[code] && <Source key={code} host={host} code={code} centre={cats[code]} />)}
      <View style={[styles.line, styles.total]}>
        <TrText style={[WT.text, styles.name, styles.onTotal]}>{t('Toplam maliyet')}</TrText>
        <TrText style={[WT.bodyB, styles.onTotal]}>{money(sum(Object.values(cats), ({ used }) => used))}</TrText>
      </View>
      <Sec title={t('ERP maliyetleri')}>
        <TrText style={WT.note}>
          {t(
            'Kural: ERP rakamı, o kategoride sistemin tarihine kadar (dahil) hesapladığının YERİNE geçer; o tarihten sonrasını sistem sayar. Kategori başına en geç tarihli kayıt geçerlidir. Hiçbir tutar iki kez sayılmaz — Yönetim sayfası aynı rakamı gösterir.',
          )}
        </TrText>
      </Sec>
      {!entries.length && (
        <EmptyList none={t('ERP maliyeti girilmedi — tüm rakamlar sistemden.')} noMatch={null} done={null} />
      )}
      {entries.map(entry => (
        <Entry key={entry.id} host={host} entry={entry} edit={() => show({ sheet: 'erp', entry })} />
      ))}
    </Panel>
  );
}

type SourceProps = { host: PnlHost; code: string; centre: CentreSums };

/**
 * Explains one category: its amount, what the system counts in it, and the ERP figure if there is
 * one. With 50,000 from the ERP and 8,000 after its date, the line names both, and beside them
 * what the system alone would count.
 */
function Source({ host: { data: model, money }, code, centre }: SourceProps) {
  const { parts, system, after, used, erp, as_of } = centre;
  const r = moneyText(model, hourlyRate(model), 'exact');
  // Labour is explained by hours and rate, material by purchases. The others mention purchases
  // only if they have some, and a missing figure counts as none.
  const from =
    code === 'labour'
      ? t('{h} saat (günlük kayıt + ERP saati) × {r}/h + işçilik kalemleri', { h: numberText(parts?.hours), r })
      : code === 'material'
        ? t('satın alma (sipariş + teslim) + malzeme kalemleri')
        : toNumber(parts?.buy) > 0
          ? t('satın alma (sipariş + teslim) + kalemler')
          : t('kesin gider kalemleri');
  // `after` is compared with null because 0 is a real case: an ERP figure applies, but nothing has
  // been spent since its date. A plain check for truth would hide the ERP line then.
  return (
    <Sec>
      <View style={styles.line}>
        <TrText style={[WT.bodyB, styles.name]}>{categoryText(model, code)}</TrText>
        <TrText style={WT.bodyB}>{money(used)}</TrText>
      </View>
      <TrText style={WT.note}>{from}</TrText>
      {after !== null && (
        <TrText style={WT.note}>
          {dotted(
            `ERP ${money(erp)} ${t('{d} tarihine kadar', { d: dayText(as_of) })}`,
            `${t('sonrası')} ${money(after)}`,
            `${t('yalnız sistem')} ${money(system)}`,
          )}
        </TrText>
      )}
      <Tag tone={after === null ? 'done' : 'soon'} text={sourceText(centre)} />
    </Sec>
  );
}

type EntryProps = { host: PnlHost; entry: ErpEntry; edit: () => void };

/**
 * Shows one ERP entry, whether it counts or not. The name below it is that of the last person to
 * change it, or else of the one who entered it.
 */
function Entry({ host, entry, edit }: EntryProps) {
  const { pid, data: model, canEdit, isBusy, money, look, send } = host;
  const { id, category, amount, as_of, note, state, created_by, updated_by } = entry;
  // Any other state is shown as replaced by an entry with a later date.
  const isUsed = state === 'used';

  async function remove() {
    const question = t('Bu ERP maliyeti silinsin mi? Rakamlar yeniden hesaplanır.');
    // Whoever says no here leaves without a request.
    if (!(await confirm(t('Sil'), question, t('Sil'), true))) return;
    // The entry is looked up by its id, since its place in the list may shift when others add or
    // delete. `wanted` is null because the aim is that it no longer exists.
    await decide({
      shown: model,
      look,
      find: ({ costs }) => costs?.erp_rows.find(each => each.id === id),
      wanted: null,
      // Another entry may have taken its place.
      besides: ['state'],
      send: () => send('cost_erp_del', { id }),
    });
    // A sheet kept open for this entry would otherwise come back for something that is gone. One
    // for a new entry has no id and stays. This comes after the deletion, so a failure that throws
    // leaves all sheets as they were.
    forgetSheets<{ entry?: ErpEntry }>(`profit and loss ${pid}`, ({ entry: each }) => each?.id === id);
  }

  // Only those who may edit see the buttons. While a change is under way deleting is blocked, but
  // the sheet can still be opened.
  return (
    <Sec>
      <View style={styles.line}>
        <TrText style={[WT.bodyB, styles.name]}>{categoryText(model, category)}</TrText>
        <TrText style={WT.bodyB}>{money(amount)}</TrText>
      </View>
      <TrText style={WT.note}>
        {dotted(t('{d} tarihine kadar', { d: dayText(as_of) }), note, updated_by || created_by)}
      </TrText>
      <Tag tone={isUsed ? 'done' : 'soon'} text={isUsed ? t('kullanılıyor') : t('yerine geçti (daha yeni tarih)')} />
      {canEdit && (
        <Row>
          <Button sm icon="edit" title={t('Düzenle')} onPress={edit} />
          <Button sm kind="ghost" title={t('Sil')} disabled={isBusy} onPress={remove} />
        </Row>
      )}
    </Sec>
  );
}

/**
 * `name` takes the free width, which pushes the amount to the right edge. `line` may wrap, so a
 * long name doesn't squeeze the amount. `onTotal` is the text colour for the background of
 * `total`, so the two go together.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  name: { flexGrow: 1, flexShrink: 1 },
  bad: { color: W.red },
  note: { padding: 16 },
  total: { paddingHorizontal: 16, paddingVertical: 12, backgroundColor: W.ind },
  onTotal: { color: W.onInd },
});
