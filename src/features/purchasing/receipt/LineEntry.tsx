import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Check } from '@/kit/Check';
import { AlertBox } from '@/kit/notices';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { PickedFiles } from '@/shared/forms/PickedFiles';
import { TrText } from '@/ui/TrText';
import { hasCertificate, incomingRemaining, type ReceiptLine } from './draft';
import type { IncomingLine } from './records';
import { incomingUnit } from './units';

type Props = {
  line: IncomingLine;
  typed: ReceiptLine;
  onEdit: (change: Partial<ReceiptLine>) => void;
  disabled: boolean;
};

/** How much of a line came, and the certificate with it. */
export function LineEntry({ line, typed, onEdit, disabled }: Props) {
  const { bookedBy } = typed;
  const isBooked = bookedBy !== undefined;
  const isLocked = disabled || isBooked;
  return (
    <View style={styles.entry}>
      {isBooked ? (
        <AlertBox title={bookedBy && `${bookedBy}.`}>
          {t('Bu satır belgeleriniz olmadan kaydedildi. Belgeler gönderilmedi; şimdilik burada duruyor.')}
        </AlertBox>
      ) : (
        <View style={styles.quantity}>
          <TextField
            label={wt('p5.recv.came')}
            keyboardType="decimal-pad"
            selectTextOnFocus
            value={typed.qty}
            onChangeText={qty => onEdit({ qty })}
            editable={!disabled}
            style={styles.field}
          />
          <TrText style={[WT.body, styles.rest]}>
            / {shortNumber(incomingRemaining(line), 3)} {incomingUnit(line.unit)}
          </TrText>
        </View>
      )}
      {!!line.cert_need && (
        <>
          {(!isBooked || hasCertificate(typed)) && (
            <Check
              label={wt('p5.recv.cert_came')}
              value={hasCertificate(typed)}
              onChange={cert => onEdit({ cert })}
              disabled={isLocked || typed.certs.length > 0}
            />
          )}
          {(!isBooked || typed.certs.length > 0) && (
            <PickedFiles
              label={wt('p5.buy.cert_file')}
              files={typed.certs}
              onChange={certs => onEdit({ certs })}
              disabled={isLocked}
            />
          )}
          <TextField
            label={wt('p5.buy.heat')}
            placeholder={wt('p5.buy.ph.heat')}
            maxLength={160}
            value={typed.heat}
            onChangeText={heat => onEdit({ heat })}
            editable={!isLocked}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  entry: { gap: 12, marginTop: 4 },
  quantity: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  field: { flex: 1, maxWidth: 180 },
  rest: { flexShrink: 1, paddingBottom: 11 },
});
