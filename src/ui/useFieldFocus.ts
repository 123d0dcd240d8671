import { useState } from 'react';
import type { TextInputProps } from 'react-native';
import { useKb } from './keyboard';

/** What every text field does when it gains and loses focus: it marks itself and comes into view above the keyboard. */
export function useFieldFocus({ onFocus, onBlur }: Pick<TextInputProps, 'onFocus' | 'onBlur'>) {
  const [hasFocus, setFocus] = useState(false);
  const { reveal } = useKb();
  const handlers: Pick<TextInputProps, 'onFocus' | 'onBlur'> = {
    onFocus(event) {
      setFocus(true);
      reveal(350);
      onFocus?.(event);
    },
    onBlur(event) {
      setFocus(false);
      onBlur?.(event);
    },
  };
  return { hasFocus, handlers };
}
