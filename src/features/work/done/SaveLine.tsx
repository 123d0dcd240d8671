import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { CONTROL, W, WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import type { Work } from './useWork';

/** What has become of the last presses, in view wherever on the page they were made. */
export const SaveLine = ({ work, note }: { work: Work; note: string }) => (
  <View style={styles.line}>
    <TrText
      role={work.hasFailed ? 'alert' : 'status'}
      style={[WT.text, styles.text, work.hasFailed ? styles.failed : !work.isSaving && styles.saved]}
    >
      {note}
    </TrText>
    {work.hasFailed && (
      <>
        <Button icon="trash" a11y={t('Girişi at')} onPress={work.discard} />
        <Button kind="pri" title={t('Tekrar dene')} onPress={work.retry} />
      </>
    )}
    {work.next && !work.isSaving && <MoreLink title={t('Sevkiyat')} href={work.next} />}
    {work.canUndo && <Button icon="undo" title={wt('hg.undo')} onPress={work.undo} />}
  </View>
);

const styles = StyleSheet.create({
  // As high with its button as without: the page above must not move under the thumb.
  line: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: CONTROL },
  text: { flex: 1 },
  failed: { color: W.red },
  saved: { color: W.ok },
});
