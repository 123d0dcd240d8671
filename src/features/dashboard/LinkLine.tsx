import type { ComponentType, ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F, LINK_MARGIN } from '@/ui/theme';

type Props = {
  text: ReactNode;
  link: string;
  onPress: () => void;
  /** What the sentence stands in, such as a notice. */
  frame?: ComponentType<{ children: ReactNode }>;
};

/** A sentence that ends in a link. All of it can be pressed: the last word alone is too small for a thumb. */
export const LinkLine = ({ text, link, onPress, frame: Frame = Plain }: Props) => (
  <Pressable role="link" hitSlop={LINK_MARGIN} onPress={onPress} style={({ pressed }) => pressed && styles.pressed}>
    <Frame>
      {text} <TrText style={styles.link}>{link}</TrText>
    </Frame>
  </Pressable>
);

const Plain = ({ children }: { children: ReactNode }) => <TrText style={WT.text}>{children}</TrText>;

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  link: { fontFamily: F.b, color: W.indT, textDecorationLine: 'underline' },
});
