import { StyleSheet, View } from 'react-native';
import { fmtD, fmtDM, today } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import type { SeriesBoot, StockRequest } from '../base/records';
import { changeRequest } from './changeRequest';
import { isCovered } from './rules';

type Props = { host: SeriesHost; request: StockRequest };

/** What the workshop does next with a request. */
export function ShopDeeds({ host, request }: Props) {
  const { st } = request;
  if (st === 'yeni' || st === 'plan') return <Planned {...{ host, request }} />;
  return st === 'hazir' ? <Packed {...{ host, request }} /> : null;
}

const daysOf = ({ plan, need }: StockRequest) => ({ plan: plan ?? '', eta: need >= today() ? need : '' });

/** Also a day that was never chosen. A form that was left open may still have yesterday's. */
const isOver = (day: string) => day < today();

/** Until it is packed: the day it will be ready, and the day it will arrive. */
function Planned({ host, request }: Props) {
  const { id, st } = request;
  const { values, newer, edit, drop, save, saveOver } = useDraft(`stock request days ${id}`, daysOf(request));
  const isNew = st === 'yeni';

  async function planIt() {
    if (isOver(values.plan)) throw new Error(wt('p5.ser.err.plandate'));
    const find = ({ requests }: SeriesBoot) => requests.find(each => each.id === id);
    await saveOver({
      look: host.look,
      read(boot) {
        const now = find(boot);
        return now && daysOf(now);
      },
      async send({ plan: date }, _, boot) {
        return find(boot)?.plan === date ? {} : host.send('req_plan', { rid: id, date });
      },
      fields: ['plan'],
    });
    host.tell(wt('p5.ser.planned'));
  }

  async function pack() {
    const { eta } = values;
    if (isOver(eta)) throw new Error(wt('p5.ship.err.eta'));
    const packed = await save(() => changeRequest(host, request, 'ship', { eta }, { st: 'hazir', eta }));
    host.tell(wt('p5.ser.shipped', { pk: packed?.pk }));
  }

  return (
    <>
      <View style={styles.deed}>
        <DateField
          label={wt('p5.ser.when_ready')}
          min={today()}
          value={values.plan}
          onChange={day => edit({ plan: day })}
        />
        <NewerNote text={newer.plan && fmtD(newer.plan)} onDrop={() => drop(['plan'])} />
        <Button
          icon="cal"
          kind={isNew ? 'pri' : undefined}
          title={wt(isNew ? 'p5.ser.plan_btn' : 'p5.ser.plan_upd')}
          onPress={planIt}
        />
        <TrText style={WT.cap}>{wt('p5.ser.plan_hint')}</TrText>
      </View>
      <View style={styles.deed}>
        {isCovered(request, host.data.products) ? (
          <>
            <DateField label={wt('p5.ship.eta_l')} min={today()} value={values.eta} onChange={eta => edit({ eta })} />
            <Button kind={isNew ? undefined : 'pri'} title={wt('p5.ser.ship_btn')} onPress={pack} />
            <TrText style={WT.cap}>{wt('p5.ser.ship_hint')}</TrText>
          </>
        ) : (
          <TrText style={WT.note}>{wt('p5.ser.ship_wait')}</TrText>
        )}
      </View>
    </>
  );
}

function Packed({ host, request }: Props) {
  const { pk, eta } = request;

  async function send() {
    await changeRequest(host, request, 'send', {}, { st: 'yolda' });
    host.tell(wt('p5.ser.sent'));
  }

  async function cancel() {
    const title = wt('p5.ser.cancel_plan');
    if (!(await confirm(title, wt('p5.ser.cancel_q'), title, true))) return;
    await changeRequest(host, request, 'cancel', {}, { st: 'iptal' });
  }

  return (
    <View style={styles.deed}>
      <TrText style={WT.text}>{wt('p5.ser.packed_info', { pk, d: fmtDM(eta) })}</TrText>
      <Row>
        <Button kind="pri" icon="send" title={wt('p5.ser.go_btn')} onPress={send} />
        <Button title={wt('p5.ser.cancel_plan')} onPress={cancel} />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({
  deed: { gap: 8, padding: 12, borderRadius: W.r.ctl, backgroundColor: W.quiet },
});
