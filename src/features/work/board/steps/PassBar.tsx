import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Steps } from './useSteps';

/**
 * Passes on what is ticked, from wherever the user is on the page. A press that got no answer comes first: it is sent
 * again or given up.
 */
export function PassBar({ steps }: { steps: Steps }) {
  const { failed, isSaving, retry, discard } = steps.passing;
  if (!failed) {
    const title = `${steps.passTitle} (${steps.chosen.length})`;
    return <Button kind="pri" title={title} busy={isSaving} onPress={steps.pass} style={styles.wide} />;
  }
  return (
    <View style={styles.failed}>
      <TrText role="alert" style={[WT.text, { color: W.red }]}>
        {t('Henüz kaydedilmedi: {n}.', { n: failed.pieces.length })} {failed.error}
      </TrText>
      <Row>
        <Button icon="trash" title={t('Girişi at')} disabled={isSaving} onPress={discard} />
        <Button kind="pri" title={t('Tekrar dene')} onPress={retry} style={styles.wide} />
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({ wide: { flex: 1 }, failed: { flex: 1, gap: 8 } });
