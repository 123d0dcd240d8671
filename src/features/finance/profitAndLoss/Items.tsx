import { Pressable, StyleSheet, View } from 'react-native';
import { reader } from '@/core/data/reader';
import { confirm, say } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { api } from '@/core/server/client';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import { dayText } from '../cashPlan/rules';
import type { PnlHost } from './host';
import type { OpenItem } from './ItemSheet';
import { amountOf, byDate, kindOf, ofKind } from './model';
import { moveStyles } from './moveStyles';
import type { PnlItem } from './records';
import type { OpenPnl } from './Sheets';
import { categoryText } from './words';

type Props = { host: PnlHost; show: (sheet: OpenPnl) => void };

/** What comes in besides the contract. */
export function Revenue({ host, show }: Props) {
  const { data: model, sums, canEdit, money } = host;
  const items = ofKind(model, 'revenue');
  return (
    <Panel
      flush
      title={t('Gelirler')}
      lead={t('Sözleşme dışında gelen para: Nachtrag, ekstra iş')}
      extra={
        canEdit && (
          <>
            <Add title={t('Gelir ekle')} item={{ kind: 'revenue', category: 'extra' }} show={show} />
            <Button sm kind="ghost" title={t('Gelirleri onar')} onPress={() => fixRevenue(host)} />
          </>
        )
      }
    >
      <MoreLink
        title={t('Onaylanan ek işler ve engeller ile beklenen sonuç maliyet kontrolünde')}
        href={`/maliyet.php?pid=${host.pid}`}
        style={styles.note}
      />
      <Items host={host} items={items} empty={t('Sözleşme dışında gelir yok.')} show={show} />
      <Sum label={t('Ekstra gelirler')} value={money(sums.revExtra)} />
      <Sum grand label={`${t('Toplam gelir')} (${t('sözleşme')} + ${t('ekstra')})`} value={money(sums.revenue)} />
    </Panel>
  );
}

/** What was spent or is still to be, but for work and purchases, which are counted elsewhere. */
export function CostItems({ host, show }: Props) {
  const { data: model, sums, canEdit, money } = host;
  const spent = byDate(ofKind(model, 'actual'));
  const all = [...spent, ...byDate(ofKind(model, 'expected'))];
  return (
    <Panel
      flush
      title={t('Giderler')}
      extra={
        canEdit && (
          <>
            <Add title={t('Kesin gider')} item={{ kind: 'actual', category: 'material' }} show={show} />
            <Add title={t('Beklenen gider')} item={{ kind: 'expected', category: 'material' }} show={show} />
          </>
        )
      }
    >
      <Items host={host} items={all} empty={t('Gider kalemi yok.')} show={show} />
      <Sum label={dotted(t('Kesin'), sums.cats && t('yalnız bu kalemler'))} value={money(amountOf(spent))} />
      <Sum label={t('Beklenen')} value={money(sums.costExp)} />
      <Sum grand label={dotted(t('Toplam gider'), sums.cats && t('işçilik hariç'))} value={money(sums.cost)} />
      <TrText style={[WT.note, styles.note]}>
        {t(
          'İŞÇİLİK bu listeye girmez — işçilik maliyeti saatlerden hesaplanır. Buraya malzeme, taşeron, kira, nakliye gibi kalemleri gir. (İşçilikte ek kalem: prim, konaklama vb. girebilirsin.)',
        )}
      </TrText>
    </Panel>
  );
}

const Add = ({ title, item, show }: { title: string; item: OpenItem; show: Props['show'] }) => (
  <Button sm icon="plus" title={title} onPress={() => show({ sheet: 'item', item })} />
);

type ItemsProps = Props & { items: readonly PnlItem[]; empty: string };

function Items({ host, items, empty, show }: ItemsProps) {
  if (!items.length) return <EmptyList none={empty} noMatch={null} done={null} />;
  const covered = new Set(host.data.costs?.covered_items.map(String));
  return (
    <LongRows
      rows={items}
      draw={item => (
        <Item
          key={item.id}
          host={host}
          item={item}
          isCovered={kindOf(item) === 'actual' && covered.has(String(item.id))}
          open={() => show({ sheet: 'item', item })}
        />
      )}
    />
  );
}

type ItemProps = { host: PnlHost; item: PnlItem; isCovered: boolean; open: () => void };

function Item({ host: { data: model, canEdit, money }, item, isCovered, open }: ItemProps) {
  const { title, category, category_legacy, item_date, supplier, amount, note } = item;
  const kind = kindOf(item);
  return (
    <Pressable
      role={canEdit ? 'button' : undefined}
      disabled={!canEdit}
      onPress={open}
      style={({ pressed }) => [moveStyles.row, pressed && styles.pressed]}
    >
      <View style={moveStyles.texts}>
        <TrText style={WT.bodyB}>{title}</TrText>
        <TrText style={WT.note}>
          {dotted(
            categoryText(model, category),
            category_legacy && t('eski kategori: {t}', { t: category_legacy }),
            item_date && dayText(item_date),
            supplier,
          )}
        </TrText>
        {!!note && <TrText style={WT.note}>{note}</TrText>}
        {kind !== 'revenue' && (
          <View style={styles.tags}>
            <Tag tone={kind === 'actual' ? 'done' : 'soon'} text={kind === 'actual' ? t('Kesin') : t('Beklenen')} />
            {isCovered && <Tag tone="soon" text={t('ERP tutarının içinde')} />}
          </View>
        )}
      </View>
      <TrText style={[WT.bodyB, styles.amount]}>{money(amount)}</TrText>
    </Pressable>
  );
}

function Sum({ label, value, grand }: { label: string; value: string; grand?: boolean }) {
  const color = grand && { color: W.onInd };
  return (
    <View style={[styles.sum, grand && styles.grand]}>
      <TrText style={[WT.text, moveStyles.texts, color]}>{label}</TrText>
      <TrText style={[WT.bodyB, color]}>{value}</TrText>
    </View>
  );
}

type Wrong = Pick<PnlItem, 'title' | 'amount'>;

const readWrong = reader<{ items: Wrong[] }>({ items: [] });

const MOST_NAMED = 15;

/** Revenue that was booked as a cost, for instance when its category was changed later. */
async function fixRevenue({ pid, money, look, send }: PnlHost) {
  const title = t('Gelirleri onar');
  const preview = async () =>
    readWrong(await api(`/api.php?action=cost_fix_revenue&pid=${pid}`, { mode: 'preview' })).items;
  let items = await preview();
  while (items.length) {
    const named = items.slice(0, MOST_NAMED).map(each => `• ${each.title} — ${money(each.amount)}`);
    const question = t('{n} kalem gelir kategorisinde ama gider olarak kayıtlı. Gelire çevrilsin mi?', {
      n: items.length,
    });
    if (!(await confirm(title, `${question}\n\n${named.join('\n')}`, t('Evet')))) return;
    // Others are asked about again: only what he has read is changed.
    const now = await preview();
    if (isSame(now, items)) {
      const reply = await send<{ fixed?: number }>('cost_fix_revenue', { mode: 'apply' });
      return say(title, t('{n} kalem gelire çevrildi', { n: reply?.fixed ?? items.length }));
    }
    items = now;
  }
  // They may have been changed since the page was loaded, also by himself when the answer got lost.
  await look();
  await say(title, t('Onarılacak kalem yok — tüm gelir kalemleri doğru kayıtlı.'));
}

const styles = StyleSheet.create({
  pressed: { backgroundColor: W.press },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  amount: { marginLeft: 'auto' },
  sum: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: W.quiet,
    borderTopWidth: 1,
    borderTopColor: W.ln2,
  },
  grand: { backgroundColor: W.ind },
  note: { padding: 16 },
});
