import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { today, weekText } from '@/core/dates';
import { api } from '@/core/server/client';
import { dotted, t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { PdfButton } from '@/kit/PdfButton';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { usePageSheet } from '@/kit/useSheet';
import { DataPage } from '@/shell/frame/DataPage';
import { PageHead } from '@/shell/frame/PageHead';
import { openSite } from '@/shell/links/openHref';
import { useHere } from '@/shell/nav/route';
import { TrText } from '@/ui/TrText';
import { useFinanceRights } from '../useFinanceRights';
import { ItemRow } from './ItemRow';
import { ItemSheet } from './ItemSheet';
import type { BudgetItem, Plan } from './records';
import { type BudgetWeek, dayText, euros, isQuote, itemsIn, otherItems, planWeeks, rangeText, totalOf } from './rules';

const listOf = <T,>(reply: unknown) => (Array.isArray(reply) ? (reply as T[]).filter(Boolean) : []);

async function askPlan(pid: number): Promise<Plan> {
  const [items, suppliers] = await Promise.all([
    api<unknown>(`/api.php?action=budget_get&pid=${pid}`),
    api<unknown>(`/api.php?action=budget_suppliers_get&pid=${pid}`).catch(() => []),
  ]);
  return { items: listOf(items), suppliers: listOf(suppliers) };
}

/** What a project will have to pay in the next weeks. */
export default function Budget() {
  const { pid } = useHere();
  return <PlanPage key={pid} pid={pid} />;
}

function PlanPage({ pid }: { pid: number }) {
  const query = useData(() => askPlan(pid), [pid], { focus: true, offline: `cash plan|${pid}` });
  const { canWrite, reload } = useFinanceRights(pid);
  const [offset, setOffset] = useState(0);
  const [open, show, close] = usePageSheet<{ item?: BudgetItem }>(`cash plan ${pid}`);
  const weeks = planWeeks(today(), offset);
  const [first, last] = [weeks[0] as BudgetWeek, weeks.at(-1) as BudgetWeek];
  const range = `${weekText(first.kw)} – ${weekText(last.kw)}`;
  return (
    <>
      <DataPage
        q={query}
        onRefresh={() => Promise.all([query.refresh(), reload()])}
        head={
          <PageHead
            pid={pid}
            title={t('Nakit planı')}
            sub={rangeText(first, last)}
            right={canWrite && <Button kind="pri" icon="plus" title={t('Yeni kalem')} onPress={() => show({})} />}
          />
        }
      >
        {({ items }) => {
          const shown = weeks.flatMap(week => itemsIn(items, week));
          const quotes = shown.filter(isQuote);
          const others = otherItems(items, weeks);
          return (
            <>
              <Row>
                <Button icon="prev" a11y={t('Önceki hafta')} onPress={() => setOffset(offset - 1)} />
                <Button title={t('Bu hafta')} disabled={!offset} onPress={() => setOffset(0)} />
                <Button icon="next" a11y={t('Sonraki hafta')} onPress={() => setOffset(offset + 1)} />
                <PdfButton onPress={() => openSite(`/project.php?id=${pid}&tab=budget`)} />
              </Row>
              {weeks.map(week => (
                <Week key={week.start} week={week} items={itemsIn(items, week)} onItem={item => show({ item })} />
              ))}
              <View style={styles.total}>
                <View style={styles.texts}>
                  <TrText style={[WT.text, styles.onTotal]}>{dotted(t('4 haftalık toplam ihtiyaç'), range)}</TrText>
                  {quotes.length > 0 && (
                    <TrText style={[WT.note, styles.subOnTotal]}>
                      {dotted(t('Teklif alınacak: {n}', { n: quotes.length }), estimate(quotes))}
                    </TrText>
                  )}
                </View>
                <TrText style={[WT.h2, styles.onTotal]}>{euros(totalOf(shown))}</TrText>
              </View>
              {others.length > 0 && (
                <Panel
                  flush
                  title={t('Bu aralık dışındaki kalemler')}
                  lead={`${others.length} · ${euros(totalOf(others))}`}
                >
                  <LongRows
                    rows={others}
                    draw={item => <ItemRow key={item.id} short item={item} onPress={() => show({ item })} />}
                  />
                </Panel>
              )}
            </>
          );
        }}
      </DataPage>
      {query.data && open && (
        <ItemSheet
          key={open.item?.id ?? 0}
          {...{ pid, query, canWrite }}
          opened={open.item}
          start={first.start}
          onClose={close}
        />
      )}
    </>
  );
}

const estimate = (quotes: BudgetItem[]) => `~ ${euros(totalOf(quotes))} ${t('tahmini (teklif bekleniyor)')}`;

type WeekProps = { week: BudgetWeek; items: BudgetItem[]; onItem: (item: BudgetItem) => void };

function Week({ week, items, onItem }: WeekProps) {
  const { start, end } = week;
  const quotes = items.filter(isQuote);
  const isNow = start <= today() && today() <= end;
  return (
    <Panel
      flush
      title={weekText(week.kw)}
      lead={`${dayText(start)} – ${dayText(end)}`}
      extra={
        <>
          {isNow && <Tag tone="dark" text={t('Bu hafta')} />}
          <TrText style={WT.h2}>{euros(totalOf(items))}</TrText>
        </>
      }
    >
      {totalOf(quotes) > 0 && <TrText style={[WT.note, styles.quotes]}>{estimate(quotes)}</TrText>}
      {items.map(item => (
        <ItemRow key={item.id} item={item} onPress={() => onItem(item)} />
      ))}
      {!items.length && <TrText style={[WT.note, styles.quotes]}>{t('Bu haftaya ödeme yok.')}</TrText>}
    </Panel>
  );
}

const styles = StyleSheet.create({
  total: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: W.r.ctl,
    backgroundColor: W.ind,
  },
  texts: { flex: 1, gap: 2 },
  onTotal: { color: W.onInd },
  subOnTotal: { color: W.onInd2 },
  quotes: { paddingHorizontal: 16, paddingVertical: 10 },
});
