import { View } from 'react-native';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { DriveTexts } from './drives';

/** What the administrator does at the provider's, one after the other. */
export const Steps = ({ steps }: Pick<DriveTexts, 'steps'>) => (
  <View style={{ gap: 8 }}>
    {steps.map(({ text, copy }, i) => (
      <View key={i}>
        <TrText style={WT.text}>
          {`${i + 1}. `}
          {text}
        </TrText>
        {!!copy && (
          <TrText selectable style={[WT.text, { fontFamily: F.m }]}>
            {copy}
          </TrText>
        )}
      </View>
    ))}
  </View>
);
