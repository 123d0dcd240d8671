import { StyleSheet } from 'react-native';
import { isSet } from '@/core/figures';
import { decimalText } from '@/core/numbers';
import { wt } from '@/core/server/webDict';
import { Check } from '@/kit/Check';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { itemText } from '../model/items';
import type { InspectionItem, InspectionType } from '../records';
import { isOutside, valueTyped } from './rules';

type Props = { item: InspectionItem; type: InspectionType; change: (change: Partial<InspectionItem>) => void };

/** What belongs to an item of a part beside its answer: what was measured, and what comes of a finding. */
export const PartItem = ({ item, type, change }: Props) => (
  <>
    {item.meas && (
      <Row>
        <TextField
          accessibilityLabel={`${wt('in.qx_value')}: ${itemText(item)}`}
          placeholder={limitsOf(item) || wt('in.qx_value')}
          keyboardType="numeric"
          value={decimalText(item.value)}
          onChangeText={typed => change(valueTyped(item, typed))}
          style={styles.value}
          inputStyle={isOutside(item) && styles.outside}
        />
        <TrText style={WT.text}>{item.unit}</TrText>
      </Row>
    )}
    {item.ok === false &&
      (type === 'quality' ? (
        <TrText style={WT.cap}>{wt('in.ncr_flag')}</TrText>
      ) : (
        <Check label={wt('in.hse_flag')} value={item.hse} onChange={hse => change({ hse })} />
      ))}
  </>
);

function limitsOf({ min, max }: InspectionItem): string {
  const [low, high] = [decimalText(min), decimalText(max)];
  if (isSet(min) && isSet(max)) return `${low} … ${high}`;
  return low ? `≥ ${low}` : high && `≤ ${high}`;
}

const styles = StyleSheet.create({ value: { width: 150 }, outside: { color: W.red } });
