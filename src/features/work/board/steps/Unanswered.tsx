import { View } from 'react-native';
import { t } from '@/core/texts';
import { Row } from '@/shared/forms/Row';
import { Button } from '@/shell/kit/Button';
import { AlertBox } from '@/shell/kit/notices';
import type { usePassing } from './usePassing';

/** The press that got no answer: nothing else can be passed on before it is sent or given up. */
export function Unanswered({ passing }: { passing: ReturnType<typeof usePassing> }) {
  const { failed, isSaving, retry, leave } = passing;
  if (!failed) return null;
  return (
    <View style={{ gap: 8 }}>
      <AlertBox title={t('Henüz kaydedilmedi: {n}.', { n: failed.pieces.length })}>{failed.error}</AlertBox>
      <Row>
        <Button kind="pri" title={t('Tekrar dene')} onPress={retry} />
        <Button icon="trash" title={t('Sil')} disabled={isSaving} onPress={() => leave(() => {})} />
      </Row>
    </View>
  );
}
