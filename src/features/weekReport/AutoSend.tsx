import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/shell/kit/Button';
import { Check } from '@/shell/kit/Check';
import { Panel } from '@/shell/kit/Panel';
import { Select } from '@/shell/kit/Select';
import { Sheet } from '@/shell/kit/Sheet';
import { Field } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { type AutoSendPlan, type ProgressReportData, REPORT_LANGS } from './records';
import { toggled } from './sections';
import { langName, recipientsOf } from './shown';

const NO_PLAN: AutoSendPlan = { on: false, day: 5, time: '16:00', to: [], lang: '' };

/** "06:00" to "19:30" */
const TIMES = Array.from({ length: 28 }, (_, i) => `${String(6 + (i >> 1)).padStart(2, '0')}:${i % 2 ? '30' : '00'}`);

type Props = {
  D: ProgressReportData;
  /** The plan with what isn't saved yet. */
  plan?: AutoSendPlan | null;
  /** Which report goes out now: its week and language. */
  what: string;
  /** That report is there. */
  isReady: boolean;
  onEdit: (plan: AutoSendPlan) => void;
  onSave: (plan: AutoSendPlan) => Promise<void>;
  beforeSend: () => Promise<void>;
  onSend: (to: string[]) => Promise<void>;
  tell: (text: string) => void;
};

/** When and to whom the platform sends the report by itself; or at once. */
export function AutoSend({ D, plan, what, isReady, onEdit, onSave, beforeSend, onSend, tell }: Props) {
  const [isAsking, setAsking] = useState(false);
  const closed = useRef(0);
  const recipients = recipientsOf(D);
  const shown = plan ?? NO_PLAN;
  const { on, day, time, to, lang } = shown;
  const change = (part: Partial<AutoSendPlan>) => onEdit({ ...shown, ...part });

  function close() {
    closed.current++;
    setAsking(false);
  }

  async function sendNow() {
    const before = closed.current;
    await beforeSend();
    // Whoever closes the sheet meanwhile has thought better of it.
    if (closed.current !== before) return;
    await onSend(to);
    close();
  }

  if (!recipients.length) {
    return (
      <Panel title={wt('ir.auto')}>
        <TrText style={WT.sm}>{wt('ir.auto_none')}</TrText>
      </Panel>
    );
  }
  return (
    <Panel title={wt('ir.auto')} bodyStyle={styles.column}>
      <Check wrap label={wt('ir.auto_on')} value={on} onChange={next => change({ on: next })} />
      <View style={styles.row}>
        <Select
          label={wt('ir.auto_day')}
          value={day}
          options={wt('ir.days')
            .split(',')
            .map((name, i) => [i + 1, name])}
          onChange={next => change({ day: next })}
          style={styles.day}
        />
        <Select
          label={wt('ir.auto_time')}
          value={time}
          options={TIMES.map(each => [each, each])}
          onChange={next => change({ time: next })}
          style={styles.time}
        />
      </View>
      <Field label={wt('ir.auto_to')}>
        {recipients.map(({ name, email }) => (
          <Check
            key={email}
            wrap
            label={name || email}
            sub={name && email}
            value={to.includes(email)}
            onChange={isOn => change({ to: toggled(to, email, isOn) })}
          />
        ))}
      </Field>
      <Select
        label={wt('ir.auto_lang')}
        value={lang}
        options={[['', wt('ir.auto_cust')], ...REPORT_LANGS.map(each => [each, langName(each)] as const)]}
        onChange={next => change({ lang: next })}
      />
      <TrText style={WT.r}>{wt('ir.auto_h')}</TrText>
      <View style={styles.buttons}>
        <Button wrap kind="pri" title={wt('ir.auto_save')} onPress={() => onSave(shown)} />
        <Button
          wrap
          disabled={!isReady}
          title={wt('ir.send_now')}
          onPress={() => (to.length ? setAsking(true) : tell(wt('ir.auto_none')))}
        />
      </View>
      <Sheet
        visible={isAsking}
        title={wt('ir.send_now')}
        onClose={close}
        actions={[{ label: wt('ir.send_now'), primary: true, onPress: sendNow }]}
      >
        <TrText style={WT.body}>{to.join(', ')}</TrText>
        <TrText style={WT.bodyB}>{what}</TrText>
      </Sheet>
    </Panel>
  );
}

const styles = StyleSheet.create({
  column: { gap: 14 },
  row: { flexDirection: 'row', gap: 10 },
  day: { flex: 3 },
  time: { flex: 2 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
});
