import { ActivityIndicator, View } from 'react-native';
import { t } from '@/core/texts';
import { Muted } from './Txt';
import { C, S } from './theme';

export function Loading() {
  const text = t('Yükleniyor…');
  return (
    <View
      accessible
      role="progressbar"
      aria-label={text}
      style={{ alignItems: 'center', gap: S.md, paddingVertical: S.xxl }}
    >
      <ActivityIndicator size="large" color={C.indT} />
      <Muted>{text}</Muted>
    </View>
  );
}
