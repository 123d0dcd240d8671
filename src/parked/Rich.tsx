import type { StyleProp, TextStyle } from 'react-native';
import { parseRich } from '@/shared/rich/parseRich';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { C, F } from '@/ui/theme';

type Props = { html?: string | null; style?: StyleProp<TextStyle>; numberOfLines?: number };

/** A text with the server's markup. */
export function Rich({ html, style, numberOfLines }: Props) {
  return (
    <TrText style={style} numberOfLines={numberOfLines}>
      {parseRich(html).map(({ t, small, bad, mut, href }, i) => (
        <TrText
          key={i}
          role={href ? 'link' : undefined}
          onPress={href ? () => openHref(href) : undefined}
          style={[small && SMALL, mut && { color: C.mut }, bad && { color: C.red }, !!href && LINK]}
        >
          {t}
        </TrText>
      ))}
    </TrText>
  );
}

// Its colour is nearly that of plain text.
const LINK: TextStyle = { color: C.indT, textDecorationLine: 'underline' };

const SMALL: TextStyle = { fontFamily: F.r, fontSize: 12.5, color: C.mut };
