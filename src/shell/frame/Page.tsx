import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen } from '@/ui/Screen';
import { FeedbackLink } from './FeedbackLink';

type Props = {
  children?: ReactNode;
  refreshing?: boolean;
  /** Pull to refresh. */
  onRefresh?: () => void;
  footer?: ReactNode;
  /** Off for a page whose list scrolls by itself. */
  scroll?: boolean;
  feedback?: boolean;
};

/** The frame of a page: nearly every screen stands in one. */
export function Page({ children, scroll = true, feedback = true, ...frame }: Props) {
  return (
    <Screen pad={false} scroll={scroll} {...frame}>
      <View style={[styles.content, !scroll && styles.fill]}>{children}</View>
      {scroll && feedback && <FeedbackLink />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 12, paddingTop: 4, paddingBottom: 28 },
  fill: { flex: 1 },
});
