import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { shippingWeight } from '@/features/shipping/model/formats';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { Certificate } from './Certificate';
import type { ReceiptLine } from './draft';
import { LineEntry } from './LineEntry';
import type { IncomingLine } from './records';
import { incomingUnit } from './units';

export type LineDeeds = {
  /** Missing for whoever doesn't check certificates. */
  onCheck?: (line: IncomingLine, isChecked: boolean) => Promise<unknown>;
  onReturn: (line: IncomingLine) => void;
  onCount: (id: number, change: Partial<ReceiptLine>) => void;
};

type Props = LineDeeds & {
  line: IncomingLine;
  disabled: boolean;
  /** What is typed while its goods are counted, in place of what has come so far. */
  typed?: ReceiptLine;
};

/** One thing of an order: what it is, and what has come of it. There may be sixty, and only one is typed in. */
export const OrderLine = memo(function OrderLine({ line, disabled, typed, onCheck, onReturn, onCount }: Props) {
  const { title, spec, qty, unit, kg, service, rent, status, dlv, short_closed } = line;
  const isDelivered = status === 'delivered';
  const about = dotted(
    line.ptype_name,
    rent && wt('p5.recv.rent_period', { a: fmtDM(line.rent_from), b: fmtDM(line.returned_on || line.rent_to) }),
    isSet(kg) && shippingWeight(kg),
    line.cert_need && wt('p5.recv.cert_need'),
    line.no,
    line.by,
  );
  return (
    <View style={styles.line}>
      <View style={styles.head}>
        <TrText style={[WT.bodyB, styles.title]}>{dotted(title, spec)}</TrText>
        {!service && (
          <TrText style={WT.bodyB}>
            {shortNumber(qty, 3)} {incomingUnit(unit)}
          </TrText>
        )}
      </View>
      <TrText style={WT.note}>{about}</TrText>
      {typed && !service ? (
        <LineEntry line={line} typed={typed} onEdit={change => onCount(line.id, change)} disabled={disabled} />
      ) : typed?.isDone !== undefined ? (
        <Check
          label={wt('p5.recv.done_btn')}
          value={typed.isDone}
          disabled={disabled}
          onChange={isDone => onCount(line.id, { isDone })}
        />
      ) : (
        <CameSoFar line={line} />
      )}
      {!!short_closed && (
        <TrText style={[WT.text, styles.bad]}>{wt('p5.recv.short_closed', { x: short_closed })}</TrText>
      )}
      {isDelivered && !!line.cert && dlv && (
        <Certificate
          request={line.id}
          delivery={dlv}
          onCheck={onCheck && (isChecked => onCheck(line, isChecked))}
          disabled={disabled}
        />
      )}
      {!!rent && isDelivered && !line.returned_on && !!line.can && (
        <Button icon="undo" title={wt('p5.recv.return')} disabled={disabled} onPress={() => onReturn(line)} />
      )}
    </View>
  );
});

function CameSoFar({ line: { qty, got, service, status, partial, eta, cert_need, cert } }: Pick<Props, 'line'>) {
  if (status !== 'delivered' && !got) return null;
  const isAll = !isSet(qty) || toNumber(got) >= toNumber(qty) - 0.0005;
  const amounts = { a: shortNumber(toNumber(got), 3), b: shortNumber(qty, 3) };
  const came = service
    ? wt('p5.recv.st.svc_done')
    : partial && eta
      ? wt('p5.recv.partial_l', { ...amounts, d: fmtDM(eta) })
      : wt('p5.recv.came_of', amounts);
  return (
    <TrText style={WT.text}>
      <TrText style={isAll ? styles.good : styles.bad}>{came}</TrText>
      {!service && !!cert_need && (
        <TrText style={cert ? styles.good : styles.bad}> · {wt(cert ? 'p5.recv.cert_ok' : 'p5.recv.cert_no')}</TrText>
      )}
    </TrText>
  );
}

const styles = StyleSheet.create({
  line: { gap: 6 },
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  title: { flexShrink: 1 },
  good: { color: W.ok },
  bad: { color: W.red },
});
