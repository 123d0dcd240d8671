import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Path, Svg } from 'react-native-svg';

/** An icon on a canvas of 24 by 24, as path data: lines, lines in the accent colour, and surfaces filled with it. */
export type Drawing = { line?: string; accent?: string; fill?: string };

type Props = { drawing: Drawing; size: number; color: string; acc?: string; style?: StyleProp<ViewStyle> };

/** Touches pass through to the button or row that the icon stands in. */
export function SvgIcon({ drawing, size, color, acc = color, style }: Props) {
  'use memo';
  const { line, accent, fill } = drawing;
  return (
    <View style={[{ pointerEvents: 'none' }, style]}>
      <Svg
        width={size}
        height={size}
        viewBox="0 0 24 24"
        fill="none"
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      >
        {line && <Path d={line} stroke={color} />}
        {accent && <Path d={accent} stroke={acc} />}
        {fill && <Path d={fill} fill={acc} />}
      </Svg>
    </View>
  );
}
