import { ActivityIndicator, View } from 'react-native';
import { Muted } from './Txt';
import { C, S } from './theme';

export const Loading = ({ text }: { text?: string }) => (
  <View style={{ alignItems: 'center', gap: S.md, paddingVertical: S.xxl }}>
    <ActivityIndicator size="large" color={C.indT} />
    {text && <Muted>{text}</Muted>}
  </View>
);
