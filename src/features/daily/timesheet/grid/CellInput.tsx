import { useEffect, useRef, useSyncExternalStore } from 'react';
import {
  type NativeSyntheticEvent,
  Platform,
  StyleSheet,
  type TextInput,
  type TextInputKeyPressEventData,
  type ViewStyle,
} from 'react-native';
import { W } from '@/kit/tables';
import { KInput } from '@/ui/Field';
import { F } from '@/ui/theme';
import type { Cells } from '../cells';

const LONGEST_TEXT = 5;
const IS_WEB = Platform.OS === 'web';

/** Where the arrow keys of a keyboard lead: days and members further. */
const ARROWS: Record<string, [days: number, workers: number]> = {
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
};

type Props = { cells: Cells; id: string; label: string; style: ViewStyle };

/** A cell with something typed in it. */
export function CellInput({ cells, id, label, style }: Props) {
  const { typed, hand, touch, type, save, go } = cells;
  const input = useRef<TextInput>(null);
  const selection = useRef({ start: 0, end: 0 });
  const entry = useSyncExternalStore(typed.watch, () => typed.read()[id]);
  const { text = '', sending, error } = entry ?? {};

  // It may stand there already when the user comes to it.
  useEffect(() => hand.watch(() => hand.read() === id && input.current?.focus()), [id]);

  function leave(days: number, workers: number) {
    if (save(id)) go(id, days, workers);
  }

  /** Only a browser tells of these keys. */
  function press(event: NativeSyntheticEvent<TextInputKeyPressEventData>) {
    const { key } = event.nativeEvent;
    const { start, end } = selection.current;
    const isInside = (key === 'ArrowLeft' && start > 0) || (key === 'ArrowRight' && end < text.length);
    const arrow = ARROWS[key];
    if (!arrow || isInside) return;
    event.preventDefault();
    leave(...arrow);
  }

  return (
    <KInput
      ref={input}
      value={text}
      onChangeText={next => type(id, next)}
      onFocus={event => {
        touch(id);
        if (IS_WEB) (event.target as unknown as HTMLInputElement).select();
      }}
      onBlur={() => save(id)}
      onSubmitEditing={() => leave(0, 1)}
      onSelectionChange={event => {
        selection.current = event.nativeEvent.selection;
      }}
      onKeyPress={press}
      // The letters for absences are buttons above the grid.
      keyboardType="decimal-pad"
      returnKeyType="next"
      submitBehavior="submit"
      autoFocus={hand.read() === id}
      // A browser does it a moment later, when the first key is there already.
      selectTextOnFocus={!IS_WEB}
      maxLength={LONGEST_TEXT}
      accessibilityLabel={label}
      style={[styles.input, style, sending ? styles.sending : null, error ? styles.error : null]}
    />
  );
}

const styles = StyleSheet.create({
  input: {
    padding: 0,
    borderWidth: 2,
    borderColor: W.indT,
    backgroundColor: W.pan,
    fontFamily: F.csb,
    fontSize: 17,
    textAlign: 'center',
    color: W.ink,
  },
  sending: { borderColor: 'transparent', color: W.mut },
  error: { borderColor: W.red, backgroundColor: W.redBg },
});
