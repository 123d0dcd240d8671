import type { ComponentProps } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Choice } from '@/shell/kit/choices';
import { SegTabs } from '@/shell/kit/SegTabs';
import { Select, type SelectProps } from '@/shell/kit/Select';
import { Field, fieldBox } from '@/shell/kit/TextField';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';

type ReadOnlyProps = { label?: string; value?: string | number | null; style?: StyleProp<ViewStyle>; hint?: string };

/** A field that can only be read. */
export const RO = ({ label, value, style, hint }: ReadOnlyProps) => (
  <Field label={label} hint={hint} style={style}>
    <View style={styles.readOnly}>
      <TrText numberOfLines={1} style={WT.r}>
        {value}
      </TrText>
    </View>
  </Field>
);

/** A choice, which may be read by those who can't change it. */
export function Sel<V extends Choice>({ disabled, ...props }: SelectProps<V> & { disabled?: boolean }) {
  if (!disabled) return <Select {...props} />;
  const { label, value, options, style, hint } = props;
  return <RO label={label} value={options.find(([option]) => option === value)?.[1]} style={style} hint={hint} />;
}

export function Seg<V extends Choice>({
  disabled,
  ...props
}: ComponentProps<typeof SegTabs<V>> & { disabled?: boolean }) {
  if (!disabled) return <SegTabs {...props} />;
  // A keyboard still reaches the buttons.
  return <SegTabs {...props} onChange={() => {}} style={[props.style, styles.disabled]} />;
}

/** What a speed is measured in: "m²/h". */
export const unitLbl = (unit: string, T: (key: string) => string) =>
  `${unit === 'm2' ? 'm²' : unit}/${T('common.hours') || 'h'}`;

const styles = StyleSheet.create({
  readOnly: { ...fieldBox, borderColor: W.ln, backgroundColor: W.quiet },
  disabled: { opacity: 0.6, pointerEvents: 'none' },
});
