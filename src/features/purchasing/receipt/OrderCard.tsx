import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { isSet, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { shippingWeight } from '@/features/shipping/model/formats';
import { Button } from '@/kit/Button';
import { Panel, Sec } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import { type ReceiptDraft, receivable } from './draft';
import { type LineDeeds, OrderLine } from './OrderLine';
import { incomingStatus } from './orders';
import { ReceiptForm } from './ReceiptForm';
import type { IncomingOrder } from './records';

type OrderDeeds = LineDeeds & {
  onReceive: (order: IncomingOrder) => void;
  onEdit: (change: Partial<ReceiptDraft>) => void;
  onBook: () => Promise<unknown>;
  onCancel: () => unknown;
};

type Props = OrderDeeds & {
  order: IncomingOrder;
  today: string;
  canWrite: boolean;
  /** What is typed, while its goods are counted. */
  draft?: ReceiptDraft;
  /** The goods of another order are being counted. */
  isLocked: boolean;
  /** Its own were, without a line. */
  isWaiting: boolean;
  /** Something is being sent. */
  disabled: boolean;
};

/** An order with what has come of it and what is still to come. */
export const OrderCard = memo(function OrderCard(props: Props) {
  const { order, today, draft, disabled, onEdit, onBook, onCancel, onCheck, onReturn, onCount } = props;
  const isService = !!order.service;
  // The button to begin with stands below all lines, which have grown by then.
  const view = useRevealed(!!draft);

  return (
    <View ref={view}>
      <Panel
        flush
        compactHeader
        style={order.st === 'siparis' && styles.expected}
        title={order.no || order.lines[0]?.no}
        extra={<Tag text={wt(incomingStatus(order))} tone={toneOf(order, today)} />}
      >
        <Sec style={styles.part}>
          <About order={order} today={today} />
        </Sec>
        {order.lines.map((line, place) => {
          const typed = draft?.lines.find(({ id }) => id === line.id);
          return (
            <Sec key={line.id} last={order.st === 'teslim' && place === order.lines.length - 1}>
              <OrderLine {...{ line, typed, disabled, onCheck, onReturn, onCount }} />
            </Sec>
          );
        })}
        {draft ? (
          <View style={styles.foot}>
            <ReceiptForm {...{ draft, isService, today, onEdit, onBook, onCancel, disabled }} />
          </View>
        ) : (
          <NextStep {...props} />
        )}
      </Panel>
    </View>
  );
});

const isLate = ({ eta }: IncomingOrder, today: string) => !!eta && eta < today;

function toneOf(order: IncomingOrder, today: string) {
  const { st, short, nocert, partial } = order;
  if (st === 'siparis') return partial && isLate(order, today) ? 'bad' : 'dark';
  return st === 'teslim' && (short || nocert) ? 'bad' : 'done';
}

const HEAVY_KG = 500;

function About({ order, today }: Pick<Props, 'order' | 'today'>) {
  const { st, supplier, eta, got, service, dest, dest_text, kg, max } = order;
  const isExpected = st === 'siparis';
  const when = isExpected
    ? eta && wt(isLate(order, today) ? 'p5.recv.eta_late' : 'p5.recv.eta', { d: fmtDM(eta) })
    : got && wt(service ? 'p5.recv.svc_got' : 'p5.recv.got', { d: fmtDM(got.date), who: got.by });
  const needsLift = isExpected && toNumber(max?.kg) >= HEAVY_KG && receivable(order).length > 0;
  return (
    <>
      <TrText style={WT.text}>{dotted(supplier || '—', when, dest === 'other' && dest_text)}</TrText>
      {isSet(kg) && <TrText style={WT.note}>{dotted(shippingWeight(kg), wt('p5.recv.total'))}</TrText>}
      {max && (
        <TrText style={[WT.note, needsLift && styles.bad]}>
          {wt('p5.recv.heaviest')}: {dotted(max.name, shippingWeight(max.kg), needsLift && wt('p5.recv.lift'))}
        </TrText>
      )}
    </>
  );
}

function NextStep({ order, canWrite, isLocked, isWaiting, disabled, onReceive }: Props) {
  const { st, service, lines } = order;
  if (st === 'kira') {
    const ends = lines.flatMap(({ rent, rent_to }) => (rent && rent_to ? [rent_to] : [])).sort();
    return ends[0] ? (
      <TrText style={[WT.note, styles.foot]}>{wt('p5.recv.rent_hint', { d: fmtDM(ends[0]) })}</TrText>
    ) : null;
  }
  if (st !== 'siparis') return null;
  if (!receivable(order).length) return <TrText style={[WT.note, styles.foot]}>{wt('p5.recv.wait_hint')}</TrText>;
  if (!canWrite) return null;
  return (
    <View style={styles.foot}>
      <Button
        icon="check"
        title={wt(service ? 'p5.recv.done_btn' : 'p5.recv.take')}
        disabled={disabled || isLocked}
        onPress={() => onReceive(order)}
      />
      <TrText style={WT.cap}>
        {isWaiting
          ? t('{n} kayıt gönderilmeyi bekliyor', { n: 1 })
          : wt(service ? 'p5.recv.svc_hint2' : 'p5.recv.take_hint')}
      </TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  expected: { borderColor: W.acc },
  part: { gap: 2 },
  foot: { gap: 12, padding: 16 },
  bad: { color: W.red },
});
