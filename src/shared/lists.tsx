import type { ViewStyle } from 'react-native';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { useFleetingText } from './forms/entry/useFlash';

/** A row of a list: its parts side by side, with a line below. */
export const listRow: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: 10,
  paddingVertical: 10,
  borderBottomWidth: 1,
  borderBottomColor: W.ln2,
};

/** Confirms above a list or form that something was saved or sent: the line to place there, and what shows a text in it. */
export function useFlash() {
  const [text, show] = useFleetingText(3500);
  const line = text !== '' && (
    <TrText aria-live="polite" style={[WT.sm, { fontFamily: F.sb, color: W.ok, marginBottom: 8 }]}>
      {text}
    </TrText>
  );
  return [line, show] as const;
}
