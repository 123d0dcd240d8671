import { Children, type ReactNode } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the component that all the others build on
import { StyleSheet, Text, type TextProps } from 'react-native';
import { upper } from '@/core/order';
import { deviceLang, lang } from '@/core/texts';
import { LARGE_LETTERS, letterScale } from './letterScale';

/**
 * The toolkit's text, except that a figure and its unit stay on one line, and that capitals are those of the app's
 * language. The phone's own would make "SIPARIŞ" of a Turkish word, and "FERTİGUNG" of a German one where the phone is
 * set to Turkish. Everything written on screen goes through here, mostly as a `Txt`.
 */
export function TrText({ children, ...props }: TextProps) {
  const isTurkish = lang() === 'tr' || deviceLang === 'tr';
  const hasOwnCapitals = isTurkish && StyleSheet.flatten(props.style)?.textTransform === 'uppercase';
  const write = (text: string) => tied(hasOwnCapitals ? upper(text) : text);
  return (
    <Text {...props} {...(letterScale() > LARGE_LETTERS && enlarged(props))}>
      {written(children, write)}
    </Text>
  );
}

/** From this size on a heading is large as it is. */
const HEADING = 19;

/** Long words of a heading would break, and what fits into a few lines of usual letters takes one more. */
function enlarged({ numberOfLines: lines, maxFontSizeMultiplier: most, style }: TextProps): TextProps {
  // Held back already, for a frame that doesn't grow.
  if (most) return {};
  const { fontSize = 0 } = StyleSheet.flatten(style) ?? {};
  return {
    numberOfLines: lines && lines > 1 ? lines + 1 : lines,
    maxFontSizeMultiplier: fontSize < HEADING ? undefined : LARGE_LETTERS,
  };
}

function written(children: ReactNode, write: (text: string) => string): ReactNode {
  if (!Array.isArray(children)) return isText(children) ? write(String(children)) : children;
  const pieces: ReactNode[] = [];
  for (const child of Children.toArray(children)) {
    // "{weight} kg" comes in two pieces.
    if (isText(child) && isText(pieces.at(-1))) pieces.push(`${pieces.pop()}${child}`);
    else pieces.push(child);
  }
  return pieces.map(piece => (isText(piece) ? write(String(piece)) : piece));
}

const isText = (child: ReactNode) => typeof child === 'string' || typeof child === 'number';

const UNIT_AHEAD = /(\d) (?=[^\s\d·–—]{1,6}(?:\/\S+)?(?:[\s,.;:)]|$))/g;

const SHORT = 14;

/**
 * Any short word after a number counts as its unit: they come from the server in three languages. Of a row such as
 * "Fertigung 78 % · Montage 51 %" each short piece stays whole. No line begins with what divides them, or with the
 * number of "Halle 3" alone.
 */
const tied = (text: string) =>
  text
    .replace(UNIT_AHEAD, '$1\u00a0')
    .split(' · ')
    .map((piece, _, { length }) => (length > 1 && piece.length <= SHORT ? piece.replaceAll(' ', '\u00a0') : piece))
    .join('\u00a0· ')
    .replace(/ (?=[–—›] |\d{1,3}$)/g, '\u00a0');
