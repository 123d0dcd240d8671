import { useContext, useState } from 'react';
import type { TextInputProps } from 'react-native';
import { useKb } from './keyboard';
import { DoneCtx } from './useBusyPress';

type Handlers = Pick<TextInputProps, 'onFocus' | 'onBlur' | 'onChange'>;

/**
 * What every text field does: with the focus it marks itself and comes into view above the keyboard, and with the first key
 * an earlier failure of its form is over.
 */
export function useFieldFocus({ onFocus, onBlur, onChange }: Handlers) {
  const [hasFocus, setFocus] = useState(false);
  const { reveal } = useKb();
  const forgetFailure = useContext(DoneCtx);
  const handlers: Handlers = {
    onFocus(event) {
      setFocus(true);
      reveal(350);
      onFocus?.(event);
    },
    onBlur(event) {
      setFocus(false);
      onBlur?.(event);
    },
    onChange(event) {
      forgetFailure();
      onChange?.(event);
    },
  };
  return { hasFocus, handlers };
}
