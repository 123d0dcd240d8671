import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Txt } from '@/ui/Txt';
import { C } from '@/ui/theme';

const WIDTHS = [240, 360, 720];

/** For the gallery: one chart on panels of every width that matters. */
export function Widths({ title, children }: { title: string; children: ReactNode }) {
  return (
    <>
      <Txt v="label">{title}</Txt>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start', gap: 12 }}>
        {WIDTHS.map(width => (
          <View key={width} style={{ width, backgroundColor: C.pan }}>
            {children}
          </View>
        ))}
      </View>
    </>
  );
}
