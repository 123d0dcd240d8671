import { Children } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the component that all the others build on
import { StyleSheet, Text, type TextProps } from 'react-native';
import { upperTr } from '@/core/order';
import { lang } from '@/core/texts';

/**
 * The toolkit's text, except that Turkish shown in capitals gets its dotted İ, which the toolkit doesn't know.
 * Everything written on screen goes through here, mostly as a `Txt`.
 */
export function TrText({ children, ...props }: TextProps) {
  const isTurkishCapitals = lang() === 'tr' && StyleSheet.flatten(props.style)?.textTransform === 'uppercase';
  return (
    <Text {...props}>
      {isTurkishCapitals
        ? Children.map(children, child => (typeof child === 'string' ? upperTr(child) : child))
        : children}
    </Text>
  );
}
