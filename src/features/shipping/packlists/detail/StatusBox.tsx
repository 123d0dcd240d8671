import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { SegTabs } from '@/kit/SegTabs';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { pkStatus } from '@/steel/packing';
import { TrText } from '@/ui/TrText';
import { givesUpReceipt } from '../givesUpReceipt';
import type { PackHost } from '../host';
import { decideOnList } from '../removeList';
import { chainOf, isShipment, lastStep, type stepsFor } from '../steps';
import { type KnownList, shippingOp } from '../waiting';

type Props = {
  host: PackHost;
  known: KnownList;
  steps: ReturnType<typeof stepsFor>;
  kg: number;
  /** While the truck is being loaded: units on it, and all. */
  count?: { n: number; m: number };
  error: string;
  setError: (error: string) => void;
};

/** Where a list stands on its way, and the next step. */
export function StatusBox({ host, known, steps, kg, count, error, setError }: Props) {
  const { list, state, status, isMoving, isReceiving } = known;
  const [isBusy, setBusy] = useState(false);
  const last = lastStep(list);
  const shown = isReceiving ? last : status;

  async function move(next: string) {
    setError('');
    // A shipment arrives by its receipt alone.
    if (isShipment(list) && next === last) return host.openSheet({ at: 'receipt', list, state });
    const st = pkStatus(next);
    const question = t('{no} durumu “{st}” olsun mu?', { no: list.no || t('Paket'), st });
    const text = dotted(list.name, `${numberText(kg, 1)} kg`);
    if (!(list.received_at ? await givesUpReceipt(list) : await confirm(question, text, t('Kaydet')))) return;
    setBusy(true);
    try {
      const label = t('Sevkiyat · {no}: {st}', { no: list.no || t('paket'), st });
      const send = () => host.send(label, [shippingOp(host.pid, 'ship_status', { id: list.id, status: next })]);
      if (list.received_at) await decideOnList(host, list.id, { status: next }, send);
      else if (await host.isAsKnown(known)) await send();
    } catch (failure) {
      setError(messageOf(failure));
    } finally {
      setBusy(false);
    }
  }

  return (
    <View style={styles.box}>
      <Row>
        <TrText style={WT.h3}>{t('Durum')}</TrText>
        <Tag text={pkStatus(shown)} tone={shown === last ? 'done' : shown === 'hazirlik' ? 'mut' : 'prog'} />
      </Row>
      {(isMoving || isReceiving) && <TrText style={WT.note}>{t('Bağlantı gelince gönderilecek')}</TrText>}
      {count && (
        <>
          <TrText style={WT.bodyB}>{t('{n} / {m} yüklendi', count)}</TrText>
          <TrText style={WT.cap}>
            {t('Yüklerken her kalemin kutusunu işaretleyin — hepsi işaretlenince paket “Yüklendi” olur.')}
          </TrText>
        </>
      )}
      {steps.canSet && (
        <SegTabs
          options={chainOf(list).map(step => [step, pkStatus(step)] as const)}
          value={status}
          disabled={isBusy}
          onChange={next => next !== status && move(next)}
        />
      )}
      {(steps.next || steps.canReceive) && (
        <Row>
          {steps.next && <Button title={pkStatus(steps.next)} onPress={() => move(steps.next ?? '')} />}
          {steps.canReceive && (
            <Button
              icon="check"
              title={isShipment(list) ? t('Teslim al') : pkStatus(last)}
              disabled={isBusy}
              onPress={() => move(last)}
            />
          )}
        </Row>
      )}
      {!!error && (
        <TrText role="alert" style={[WT.text, { color: W.red }]}>
          {error}
        </TrText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 8, padding: 12, borderRadius: W.r.ctl, backgroundColor: W.quiet },
});
