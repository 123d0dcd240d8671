import type { ReactNode } from 'react';
import type { StyleProp, TextProps, TextStyle } from 'react-native';
import { TrText } from './TrText';
import { TY } from './theme';

type Style = keyof typeof TY;

/** Text in one of the app's type styles. */
export function Txt({ v = 'body', style, ...props }: TextProps & { v?: Style }) {
  return <TrText style={[TY[v], style]} {...props} />;
}

export const Muted = (props: TextProps) => <Txt v="meta" {...props} />;

type Plain = { children?: ReactNode; style?: StyleProp<TextStyle> };

export const H = ({ children, style }: Plain) => (
  <Txt v="h" style={style} accessibilityRole="header">
    {children}
  </Txt>
);

export const Label = ({ children, style }: Plain) => (
  <Txt v="label" style={style}>
    {children}
  </Txt>
);
