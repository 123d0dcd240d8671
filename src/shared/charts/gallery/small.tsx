import { View } from 'react-native';
import { Txt } from '@/ui/Txt';
import { C } from '@/ui/theme';
import { Ring, Svg } from '../native';
import type { RingOptions } from '../ring';
import { type SparkOptions, spark } from '../spark';

const rings: (RingOptions & { value: unknown })[] = [
  { value: 62, plan: 50, size: 76 },
  { value: 31, plan: 50, bad: true, size: 76 },
  { value: 0, size: 76 },
  { value: 120, plan: 100, size: 76 },
  { value: -4, size: 76 },
  { value: null, text: '—' },
  { value: 7.25, dec: 1 },
  { value: 84, label: 'Werkstatt', size: 96, color: 'atl' },
  { value: 1_234_567, max: 2_000_000, unit: 'kg', label: 'Tonnage', size: 120 },
];

const sparks: [values: unknown[], o: SparkOptions][] = [
  [[12, 14, 13, 18, 21, 19, 24, 26, 25, 28, 31, 30], { width: 120, height: 32, target: 32 }],
  [[8, 9, 12, 12, 4, 0, null, 6, 14, 16, 15, 12], { width: 132, height: 26, type: 'bar', bad: value => value < 7 }],
  [[3, -2, -5, 4, 8], { bad: value => value < 0 }],
  [[5], {}],
  [[0, 0, 0], {}],
  [[], {}],
];

export default function Small() {
  const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, padding: 12 } as const;
  return (
    <>
      <Txt v="label">Ringe</Txt>
      <View style={[row, { backgroundColor: C.pan }]}>
        {rings.map((o, i) => (
          <Ring key={i} {...o} />
        ))}
      </View>
      <Txt v="label">Kleine Verläufe</Txt>
      <View style={[row, { backgroundColor: C.pan }]}>
        {sparks.map(([values, o], i) => (
          <Svg key={i} svg={spark(values, o)} />
        ))}
      </View>
    </>
  );
}
