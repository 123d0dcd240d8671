import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Steps } from './useSteps';

/**
 * Passes on what is ticked, from wherever the user is on the page. Presses that got no answer go out with it; without
 * anything ticked they are sent again or given up.
 */
export function PassBar({ steps, isPassing }: { steps: Steps; isPassing: boolean }) {
  const { failed, isSaving, retry, discard } = steps.passing;
  const title = `${steps.passTitle} (${steps.chosen.length})`;
  const pass = <Button kind="pri" title={title} busy={isSaving} onPress={steps.pass} style={styles.wide} />;
  if (!failed) return pass;
  return (
    <View style={styles.failed}>
      <TrText role="alert" style={[WT.text, { color: W.red }]}>
        {t('Henüz kaydedilmedi: {n}.', { n: failed.n })} {failed.error}
      </TrText>
      <Row>
        {isPassing ? (
          pass
        ) : (
          <>
            <Button icon="trash" title={t('Girişi at')} disabled={isSaving} onPress={discard} />
            <Button kind="pri" title={t('Tekrar dene')} busy={isSaving} onPress={retry} style={styles.wide} />
          </>
        )}
      </Row>
    </View>
  );
}

const styles = StyleSheet.create({ wide: { flex: 1 }, failed: { flex: 1, gap: 8 } });
