import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { AlertBox, NoteBox } from '@/kit/notices';
import type { SetupRecord } from '../base/records';
import { missingText } from './StepList';

type Props = {
  setup: SetupRecord;
  /** Once he has started it. */
  toWork?: () => unknown;
  onStart: () => Promise<unknown>;
};

/** What is missing to start a project, or in one that runs. */
export function Phase({ setup, toWork, onStart }: Props) {
  const missing = missingText(setup);
  const { durum } = setup.project;
  if (durum === 'tamamlandi') return null;
  if (durum !== 'hazirlik') {
    return (
      <>
        {toWork && <Button iconRight icon="next" title={wt('hg.nav_yapilan_is')} onPress={toWork} />}
        {!!missing && <AlertBox>{wt('kur.missing_run', { m: missing })}</AlertBox>}
      </>
    );
  }
  return (
    <View style={styles.phase}>
      <NoteBox>{wt('kur.prep_note')}</NoteBox>
      {!!missing && <AlertBox title={`${wt('kur.missing')}:`}>{missing}</AlertBox>}
      {setup.perm.setup === 'w' && (
        <Button kind={missing ? undefined : 'pri'} title={wt('kur.start')} onPress={onStart} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ phase: { gap: 8 } });
