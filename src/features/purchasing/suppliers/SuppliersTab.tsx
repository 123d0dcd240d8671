import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DataQuery } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { useSheet } from '@/kit/useSheet';
import { openDoc } from '@/shell/links/documents';
import { Gate } from '@/ui/Gate';
import type { PurchaseBoot } from '../records';
import type { Place } from '../rules/places';
import { Budget } from './Budget';
import type { SupplierSpend } from './records';
import { SpendByType } from './SpendByType';
import { SupplierList } from './SupplierList';
import { SupplierSheet } from './SupplierSheet';
import { TypesSheet } from './TypesSheet';
import { useSpend } from './useSpend';

type Props = {
  place: Place;
  boot: PurchaseBoot;
  /** Of the list, which has the types and the suppliers too. */
  list: Pick<DataQuery<PurchaseBoot>, 'busy' | 'look' | 'reload'>;
};

/** Where the money went, from whom was bought, and the register of both. */
export function SuppliersTab({ place, boot, list }: Props) {
  const spend = useSpend(place, boot.ver, list.reload);
  const [opened, openSupplier, closeSupplier] = useSheet<Partial<SupplierSpend>>();
  const [hasTypes, showTypes] = useState(false);
  const { types, can } = boot;
  return (
    <View style={styles.tab}>
      <Gate q={spend.query}>
        {summary => (
          <>
            <SpendByType {...{ summary, types, spend }} hasProject={!!place.pid} />
            <View aria-busy={spend.isOld} style={[styles.tab, spend.isOld && styles.old]}>
              <Budget summary={summary} boot={boot} />
              <SupplierList suppliers={summary.suppliers} types={types} onOpen={openSupplier}>
                <Row>
                  {!!can?.sup_w && (
                    <>
                      <Button
                        icon="plus"
                        title={wt('p5.buy.sup_add')}
                        disabled={list.busy}
                        onPress={() => openSupplier({})}
                      />
                      <Button title={wt('p5.buy.types')} disabled={list.busy} onPress={() => showTypes(true)} />
                    </>
                  )}
                  <Button icon="file" title={wt('p5.buy.excel')} onPress={() => openDoc(spend.exportPath)} />
                </Row>
              </SupplierList>
            </View>
            {opened && <SupplierSheet {...{ opened, summary, boot, spend }} onClose={closeSupplier} />}
            {hasTypes && <TypesSheet {...{ boot, spend }} look={list.look} onClose={() => showTypes(false)} />}
          </>
        )}
      </Gate>
    </View>
  );
}

const styles = StyleSheet.create({ tab: { gap: 12 }, old: { opacity: 0.4 } });
