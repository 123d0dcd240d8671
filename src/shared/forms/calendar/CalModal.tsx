import { useContext, useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { today } from '@/core/dates';
import { monthName, t } from '@/core/texts';
import { Btn, IconBtn } from '@/ui/Btn';
import { Icon } from '@/ui/Icon';
import { SheetCtx, useRevealed } from '@/ui/keyboard';
import { Overlay } from '@/ui/Overlay';
import { Label, Txt } from '@/ui/Txt';
import { C, RAD, S } from '@/ui/theme';
import { MonthChooser } from './MonthChooser';
import { type DayMarks, MonthGrid } from './MonthGrid';
import { monthRange, stepMonth } from './months';

type Props = {
  open: boolean;
  value?: string | null;
  /** The first and the last day that can be picked. */
  min?: string;
  max?: string;
  marks?: DayMarks;
  /** Gets the month on show ("2030-05"), so that its marks can be loaded. */
  onMonth?: (month: string) => void;
  /** The caller closes the calendar. */
  onPick: (day: string) => void;
  onClose: () => void;
  title?: string;
  /** Offers to empty the field. */
  onClear?: () => void;
};

/** A month to pick a day from. Inside a bottom sheet it opens in place, as wide as its parent. */
export const CalModal = ({ open, ...props }: Props) => open && <OpenCalendar {...props} />;

/** Records hold some days with a time, or as an empty text. */
const dayOf = (time?: string | null) => time?.slice(0, 10) || undefined;

function OpenCalendar({ title = t('Gün seç'), onMonth, onClose, ...props }: Omit<Props, 'open'>) {
  const { value, marks, onPick, onClear } = props;
  const [min, max] = [dayOf(props.min), dayOf(props.max)];
  const now = today();
  const [month, setMonth] = useState((value || max || now).slice(0, 7));
  const [isChoosing, setChoosing] = useState(false);
  const isInSheet = useContext(SheetCtx);
  const panel = useRevealed();
  const { width } = useWindowDimensions();
  const range = monthRange(min, max, now);
  const monthTitle = `${monthName(Number(month.slice(5)) - 1)} ${month.slice(0, 4)}`;

  useEffect(() => {
    onMonth?.(month);
  }, [month]);

  function choose(chosen: string) {
    setMonth(chosen);
    setChoosing(false);
  }

  function clear() {
    onClear?.();
    onClose();
  }

  const content = (
    <>
      <Label>{title}</Label>
      <View style={styles.row}>
        <IconBtn
          kind="ghost"
          icon="chevron-left"
          a11y={t('Önceki ay')}
          disabled={isChoosing || month <= range.first}
          onPress={() => setMonth(stepMonth(month, -1))}
        />
        <Pressable
          role="button"
          aria-label={`${t('Ay ve yıl seç')}: ${monthTitle}`}
          aria-expanded={isChoosing}
          onPress={() => setChoosing(!isChoosing)}
          style={({ pressed }) => [styles.month, pressed && styles.pressed]}
        >
          <Txt v="title">{monthTitle}</Txt>
          <Icon name={isChoosing ? 'chevron-up' : 'chevron-down'} />
        </Pressable>
        <IconBtn
          kind="ghost"
          icon="chevron-right"
          a11y={t('Sonraki ay')}
          disabled={isChoosing || month >= range.last}
          onPress={() => setMonth(stepMonth(month, 1))}
        />
      </View>
      {isChoosing ? (
        <MonthChooser month={month} range={range} onYear={setMonth} onMonth={choose} />
      ) : (
        <MonthGrid month={month} value={dayOf(value)} min={min} max={max} marks={marks} onPick={onPick} />
      )}
      <View style={styles.row}>
        {now >= (min || now) && now <= (max || now) && (
          <Btn small style={styles.button} title={t('Bugün')} onPress={() => onPick(now)} />
        )}
        {onClear && !!value && <Btn small kind="ghost" style={styles.button} title={t('Temizle')} onPress={clear} />}
        <Btn small kind="ghost" style={styles.button} title={t('Kapat')} onPress={onClose} />
      </View>
    </>
  );

  if (isInSheet) {
    return (
      <View ref={panel} style={[styles.panel, styles.content, styles.inPlace]}>
        {content}
      </View>
    );
  }
  return (
    <Overlay color={C.scrim} onClose={onClose}>
      <ScrollView style={[styles.panel, { width: Math.min(380, width - 24) }]} contentContainerStyle={styles.content}>
        {content}
      </ScrollView>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  // Scrolls only where the window is too low for it: a phone held sideways.
  panel: {
    flexGrow: 0,
    marginVertical: S.md,
    backgroundColor: C.pan,
    borderWidth: 1,
    borderColor: C.ln,
    borderRadius: RAD.frame,
  },
  // The full width takes a line of its own where the field stands in a wrapping row.
  inPlace: { width: '100%', marginVertical: 0, paddingHorizontal: S.sm },
  content: { gap: S.sm, padding: S.md },
  row: { flexDirection: 'row', gap: S.sm },
  month: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: S.xs,
    minHeight: S.touch,
    borderRadius: RAD.ctl,
  },
  pressed: { backgroundColor: C.press },
  button: { flex: 1, paddingHorizontal: S.hair },
});
