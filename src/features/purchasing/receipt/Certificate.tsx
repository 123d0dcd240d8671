import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { openCertificate } from './openCertificate';
import type { IncomingDelivery } from './records';

type Props = {
  /** The request that the delivery belongs to. */
  request: number;
  delivery: IncomingDelivery;
  /** Missing for whoever doesn't check certificates. */
  onCheck?: (isChecked: boolean) => Promise<unknown>;
  disabled: boolean;
};

/** The certificate that came with a delivery, and whether somebody has checked it. */
export function Certificate({ request, delivery, onCheck, disabled }: Props) {
  const { files, heat, checked_at, checked_by } = delivery;
  const state = checked_at
    ? wt('p5.buy.cert_chk_by', { who: checked_by, d: fmtD(checked_at) })
    : wt('p5.buy.cert_chk_open');
  return (
    <>
      <TrText style={WT.note}>
        {!!heat && `${dotted(wt('p5.buy.heat'), heat)} · `}
        <TrText style={checked_at ? styles.good : styles.bad}>{state}</TrText>
      </TrText>
      <Row>
        {files.map((file, place) => {
          const title = wt('p5.buy.cert_file_n', { n: place + 1 });
          return <Button key={file} icon="doc" title={title} onPress={() => openCertificate(request, file)} />;
        })}
        {onCheck && (
          <Button
            icon={checked_at ? 'undo' : 'check'}
            title={wt(checked_at ? 'p5.buy.cert_unchk' : 'p5.buy.cert_chk')}
            disabled={disabled}
            onPress={() => onCheck(!checked_at)}
          />
        )}
      </Row>
    </>
  );
}

const styles = StyleSheet.create({ good: { color: W.ok }, bad: { color: W.red } });
