import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { Fold } from '@/kit/Fold';
import { Row } from '@/kit/Row';
import { usePageSheet } from '@/kit/useSheet';
import { openDoc } from '@/shell/links/documents';
import { Gate } from '@/ui/Gate';
import type { PurchaseBoot } from '../records';
import { buyPath, type Place } from '../rules/places';
import { Budget } from './Budget';
import type { SpendSummary, SupplierSpend } from './records';
import { SpendByType } from './SpendByType';
import { SupplierList } from './SupplierList';
import { SupplierSheet } from './SupplierSheet';
import { spendBudget } from './spend';
import { type ShownTypes, TypesSheet } from './TypesSheet';
import { useSpend } from './useSpend';

type Props = {
  place: Place;
  boot: PurchaseBoot;
  /** Of the list, which has the types and the suppliers too. */
  list: Pick<DataQuery<PurchaseBoot>, 'busy' | 'look' | 'reload'>;
};

/** From whom was bought, the register of them, and where the money went. */
export function SuppliersTab({ place, boot, list }: Props) {
  const spend = useSpend(place, boot.ver, list.reload);
  const [opened, openSupplier, closeSupplier] = usePageSheet<Partial<SupplierSpend>>(buyPath(place, 'supplier'));
  const [shownTypes, showTypes, closeTypes] = usePageSheet<ShownTypes>(buyPath(place, 'types'));
  const [isOpen, setOpen] = useState(false);
  const { types, can } = boot;
  return (
    <View style={styles.tab}>
      <Gate q={spend.query}>
        {summary => (
          <>
            <Fold
              boxed
              title={wt('p5.buy.spend_type')}
              sub={dotted(spend.extent, money(summary.total ?? 0, 'whole'), ...overspent(summary, boot))}
              isOpen={isOpen}
              onToggle={() => setOpen(!isOpen)}
            >
              <SpendByType {...{ summary, types, spend }} hasProject={!!place.pid} />
              <Budget summary={summary} boot={boot} />
              <Row>
                {!!can?.sup_w && (
                  <Button title={wt('p5.buy.types')} disabled={list.busy} onPress={() => showTypes({})} />
                )}
                <Button icon="file" title={wt('p5.buy.excel')} onPress={() => openDoc(spend.exportPath)} />
              </Row>
            </Fold>
            <View aria-busy={spend.isOld} style={spend.isOld && styles.old}>
              <SupplierList
                suppliers={summary.suppliers}
                types={types}
                onOpen={openSupplier}
                add={
                  !!can?.sup_w && (
                    <Button
                      sm
                      icon="plus"
                      title={wt('p5.buy.sup_add')}
                      disabled={list.busy}
                      onPress={() => openSupplier({})}
                    />
                  )
                }
              />
            </View>
            {opened && <SupplierSheet {...{ opened, summary, boot, spend }} onClose={closeSupplier} />}
            {shownTypes && (
              <TypesSheet
                {...shownTypes}
                {...{ place, boot, spend }}
                look={list.look}
                show={showTypes}
                onClose={closeTypes}
              />
            )}
          </>
        )}
      </Gate>
    </View>
  );
}

/** What has cost more than it should shows also while the rest is folded. */
const overspent = (summary: SpendSummary, boot: PurchaseBoot) =>
  spendBudget(summary, boot)
    .filter(({ spent, budget }) => budget !== null && spent > budget)
    .map(({ name, spent, budget }) => `${name}: ${wt('p5.buy.bud_diff')} ${money((budget ?? 0) - spent, 'whole')}`);

const styles = StyleSheet.create({ tab: { gap: 12 }, old: { opacity: 0.4 } });
