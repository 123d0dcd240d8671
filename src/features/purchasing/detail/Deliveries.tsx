import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { isSet } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PurchaseDelivery, PurchaseDetailRecord } from '../records';
import { countText } from '../rules/goods';
import { Files, type OpenFile } from './Files';

type Props = {
  record: PurchaseDetailRecord;
  disabled: boolean;
  onFile: OpenFile;
  /** The certificate has been looked at, or after all not. */
  onCheck: (delivery: PurchaseDelivery) => unknown;
};

/** What has come so far, with its papers. */
export function Deliveries({ record, disabled, onFile, onCheck }: Props) {
  const { row, can, deliveries } = record;
  return (
    <Panel flush title={wt('p5.buy.delivery_l')}>
      {deliveries.map((delivery, i) => {
        const { id, delivered_on, received_by, qty, photos, certs, cert31, cert_checked_at: checked } = delivery;
        const check = checked
          ? wt('p5.buy.cert_chk_by', { who: delivery.cert_checked_by, d: fmtD(checked) })
          : wt('p5.buy.cert_chk_open');
        return (
          <Sec key={id} last={i === deliveries.length - 1} style={styles.delivery}>
            <TrText style={WT.bodyB}>{dotted(fmtD(delivered_on), received_by)}</TrText>
            <FactList>
              {isSet(qty) && <Fact half label={wt('p5.buy.c.qty')} value={countText(qty, row.unit)} />}
              {!!delivery.note_no && <Fact half label={wt('p5.buy.note_no')} value={delivery.note_no} />}
              {!!delivery.heat_no && <Fact half label={wt('p5.buy.heat')} value={delivery.heat_no} />}
              {!!delivery.note && <Fact label={wt('p5.buy.note')} value={delivery.note} />}
            </FactList>
            {!!cert31 && <TrText style={WT.text}>{dotted('3.1', check)}</TrText>}
            <Row>
              <Files ids={photos} name="photo_n" onFile={onFile} />
              <Files ids={certs} name="cert_file_n" onFile={onFile} />
              {!!cert31 && can?.cert && (
                <Button
                  title={wt(checked ? 'p5.buy.cert_unchk' : 'p5.buy.cert_chk')}
                  disabled={disabled}
                  onPress={() => onCheck(delivery)}
                />
              )}
            </Row>
          </Sec>
        );
      })}
    </Panel>
  );
}

const styles = StyleSheet.create({ delivery: { gap: 8 } });
