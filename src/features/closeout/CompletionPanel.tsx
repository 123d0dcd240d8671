import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { LANGS } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { NotesField } from './NotesField';
import type { CloseOutData } from './records';
import { type Completion, labels, needsReason, unmet } from './rules';

type Props = { project: CloseOutData; draft: Draft<Completion>; onFinish: () => void };

/** What is said of the completion before it is confirmed. */
export function CompletionPanel({ project, draft, onFinish }: Props) {
  const { values, edit } = draft;
  const missing = unmet(project.must);
  const n = project.open_warn;
  return (
    <Panel title={wt('kp.do_h')} bodyStyle={styles.column}>
      <DateField
        label={wt('kp.done_on')}
        value={values.on || project.today}
        max={project.today}
        onChange={on => edit({ on })}
      />
      <Select label={wt('kp.final_lang')} value={values.lang} options={LANGS} onChange={lang => edit({ lang })} />
      {needsReason(project) && (
        <TextField
          multiline
          label={missing.length ? wt('kp.reason_must', { m: missing.length, n }) : wt('kp.reason', { n })}
          placeholder={wt('kp.reason_ph')}
          maxLength={1000}
          value={values.reason}
          onChangeText={reason => edit({ reason })}
        />
      )}
      <NotesField draft={draft} placeholder={wt('kp.notes_ph')} />
      <TrText style={WT.note}>{wt('kp.do_hint')}</TrText>
      {missing.length > 0 && (
        <TrText style={styles.missing}>{wt('kp.must_missing', { n: labels(missing, ', ') })}</TrText>
      )}
      <Button kind="pri" icon="flag" title={wt('kp.finish')} onPress={onFinish} style={styles.button} />
    </Panel>
  );
}

const styles = StyleSheet.create({
  column: { gap: 14 },
  missing: { ...WT.text, fontFamily: F.sb, color: W.red },
  // On the other side than the button that confirms: a second tap finds nothing there.
  button: { alignSelf: 'flex-start' },
});
