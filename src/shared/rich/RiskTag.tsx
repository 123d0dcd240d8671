import type { StyleProp, ViewStyle } from 'react-native';
import { Tag } from '@/kit/Tag';
import type { RiskChip } from './records';

const TONES = ['bad', 'soon', 'done', 'mut', 'late'];

/** How a project stands, as the server judges it. */
export function RiskTag({ chip, style }: { chip?: RiskChip | null; style?: StyleProp<ViewStyle> }) {
  if (!chip) return null;
  const [tone, text] = chip;
  return <Tag text={text} tone={TONES.includes(tone) ? tone : undefined} style={style} />;
}
