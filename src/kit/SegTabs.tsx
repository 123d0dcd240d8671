import { StyleSheet } from 'react-native';
import { Seg, type SegProps } from '@/ui/Seg';
import type { Choice, Option } from './choices';
import { CONTROL } from './tables';

type Props<V extends Choice> = Omit<SegProps<V>, 'options'> & {
  options: readonly Option<V>[];
  /** As wide as the page. */
  full?: boolean;
  /** Low, for the head of a panel. */
  sm?: boolean;
};

/** One of a few, side by side, in the measures of the kit. */
export const SegTabs = <V extends Choice>({ full, sm, ...seg }: Props<V>) => (
  <Seg<V>
    {...seg}
    isLoose={!full}
    height={sm ? SMALL : CONTROL}
    segmentStyle={sm ? styles.small : undefined}
    labelStyle={sm ? styles.smallLabel : styles.label}
  />
);

const SMALL = 36;

const styles = StyleSheet.create({
  small: { paddingHorizontal: 9, paddingVertical: 5 },
  label: { fontSize: 14, lineHeight: 18 },
  smallLabel: { fontSize: 13, lineHeight: 17 },
});
