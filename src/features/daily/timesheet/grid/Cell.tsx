import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { t } from '@/core/texts';
import { W } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { Cells } from '../cells';
import type { CellValue } from '../timesheetModel';
import { CellInput } from './CellInput';

type Props = {
  cells: Cells;
  id: string;
  /** Whose it is, and of which day. */
  label: string;
  text: string;
  /** Someone is typing into it, or what he typed is not saved yet. */
  isTyped: boolean;
  /** It is still on the phone. */
  isWaiting: boolean;
  kind: CellValue['kind'];
  /** Hours on other projects that day. */
  elsewhere: string;
  width: number;
  height: number;
};

/** A mere text until it is touched: a month of a large crew has thousands of cells. */
export const Cell = memo(function Cell({
  cells,
  id,
  label,
  text,
  isTyped,
  isWaiting,
  kind,
  elsewhere,
  width,
  height,
}: Props) {
  const size = { width, height };
  if (isTyped) return <CellInput cells={cells} id={id} label={label} style={size} />;
  const lines = text && elsewhere ? 2 : 1;
  const fontSize = 0.31 * height;
  const lineHeight = lines > 1 ? 1.15 * fontSize : height;
  return (
    <TrText
      role="button"
      aria-label={[text ? `${label}: ${text}` : label, isWaiting && t('Sırada')].filter(Boolean).join(', ')}
      onPress={() => cells.open(id)}
      // The cell has grown with the letters already.
      allowFontScaling={false}
      style={[
        styles.cell,
        size,
        { fontSize, lineHeight, paddingTop: (height - lines * lineHeight) / 2 },
        kind && styles[kind],
        isWaiting && styles.waiting,
      ]}
    >
      {text || (isWaiting && '–')}
      {!!elsewhere && (
        <TrText
          allowFontScaling={false}
          style={[styles.elsewhere, { fontSize: 0.75 * fontSize }]}
        >{`${text && '\n'}+${elsewhere}`}</TrText>
      )}
    </TrText>
  );
});

const styles = StyleSheet.create({
  cell: {
    overflow: 'hidden',
    fontFamily: F.csb,
    fontVariant: ['tabular-nums'],
    textAlign: 'center',
    color: W.ink,
  },
  leave: { backgroundColor: W.bbg, color: W.btx },
  sick: { backgroundColor: W.rbg, color: W.rtx },
  waiting: { color: W.mut, textDecorationLine: 'underline' },
  elsewhere: { fontFamily: F.cm, color: W.mut },
});
