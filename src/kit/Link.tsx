import type { ReactNode } from 'react';
import { Pressable, type StyleProp, type TextStyle } from 'react-native';
import { TrText } from '@/ui/TrText';
import { LINK_MARGIN } from '@/ui/theme';
import { WT } from './tables';

type Props = { children?: ReactNode; onPress: () => void; style?: StyleProp<TextStyle> };

export const Link = ({ children, onPress, style }: Props) => (
  <Pressable role="link" hitSlop={LINK_MARGIN} onPress={onPress}>
    <TrText style={[WT.link, style]}>{children}</TrText>
  </Pressable>
);
