import { StyleSheet } from 'react-native';
import { amountParse } from '@/core/numbers';
import { t } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';

type FieldProps = { label: string; value: string; onChangeText: (text: string) => void };

/** A size or a count. What stood in it gives way to what is typed. */
export const SizeField = (props: FieldProps) => (
  <TextField keyboardType="decimal-pad" selectTextOnFocus style={styles.field} {...props} />
);

/** As the table of plates has it: 70.6 for what comes out just below 70.65. */
const tenth = (value: number) => shortNumber(Math.round(value * 10) / 10, 3);

type Props = {
  /** Of one piece. */
  kg: number;
  /** As typed; what is no number counts as one piece. */
  count: string;
  /** Of one piece, in m². */
  area?: number;
};

export const Weights = ({ kg, count, area }: Props) => (
  <TrText style={WT.body}>
    <TrText style={styles.weight}>{tenth(kg)} kg</TrText> {t('/ adet')} · {area !== undefined && `${tenth(area)} m² · `}
    {t('toplam')} <TrText style={styles.weight}>{tenth(kg * Math.max(1, amountParse(count) || 1))} kg</TrText>
  </TrText>
);

const styles = StyleSheet.create({
  // Two in a row on every phone: what is typed is short.
  field: { flexGrow: 1, flexBasis: '45%' },
  weight: { fontFamily: F.b, fontSize: 18, color: W.indT },
});
