import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import { type AutoSendPlan, type ProgressReportData, REPORT_LANGS } from './records';
import { toggled } from './sections';
import { langName, recipientsOf } from './shown';

/** "06:00" to "19:30" */
const TIMES = Array.from({ length: 28 }, (_, i) => `${String(6 + (i >> 1)).padStart(2, '0')}:${i % 2 ? '30' : '00'}`);

type Props = {
  report: ProgressReportData;
  draft: Draft<AutoSendPlan>;
  /** Which report goes out now: its week and language. */
  what: string;
  /** That report is there. */
  isReady: boolean;
  onSave: () => Promise<void>;
  /** False when the user doesn't go on. */
  beforeSend: () => Promise<boolean>;
  onSend: (to: string[]) => Promise<void>;
  tell: (text: string) => void;
};

/** When and to whom the platform sends the report by itself; or at once. */
export function AutoSend({ report, draft, what, isReady, onSave, beforeSend, onSend, tell }: Props) {
  const [isAsking, setAsking] = useState(false);
  const closed = useRef(0);
  const recipients = recipientsOf(report);
  const { edit, values, newer, drop } = draft;
  const { on, day, time, to, lang } = values;
  const days = wt('ir.days').split(',');
  const theirs = [
    newer.day && days[newer.day - 1],
    newer.time,
    newer.to?.join(', '),
    newer.lang && langName(newer.lang),
  ];

  function close() {
    closed.current++;
    setAsking(false);
  }

  async function sendNow() {
    const before = closed.current;
    // Whoever closes the sheet meanwhile has thought better of it.
    if (!(await beforeSend()) || closed.current !== before) return;
    await onSend(to);
    close();
  }

  if (!recipients.length) {
    return (
      <Panel title={wt('ir.auto')}>
        <TrText style={WT.text}>{wt('ir.auto_none')}</TrText>
      </Panel>
    );
  }
  return (
    <Panel title={wt('ir.auto')} bodyStyle={styles.column}>
      <Check label={wt('ir.auto_on')} value={on} onChange={next => edit({ on: next })} />
      <View style={styles.row}>
        <Select
          label={wt('ir.auto_day')}
          value={day}
          options={days.map((name, i) => [i + 1, name])}
          onChange={next => edit({ day: next })}
          style={styles.day}
        />
        <Select
          label={wt('ir.auto_time')}
          value={time}
          options={TIMES.map(each => [each, each])}
          onChange={next => edit({ time: next })}
          style={styles.time}
        />
      </View>
      <Field label={wt('ir.auto_to')}>
        {recipients.map(({ name, email }) => (
          <Check
            key={email}
            label={name || email}
            sub={name && email}
            value={to.includes(email)}
            onChange={isOn => edit({ to: toggled(to, email, isOn) })}
          />
        ))}
      </Field>
      <Select
        label={wt('ir.auto_lang')}
        value={lang}
        options={[['', wt('ir.auto_cust')], ...REPORT_LANGS.map(each => [each, langName(each)] as const)]}
        onChange={next => edit({ lang: next })}
      />
      <NewerNote text={Object.keys(newer).length ? dotted(...theirs) : undefined} onDrop={drop} />
      <TrText style={WT.note}>{wt('ir.auto_h')}</TrText>
      <View style={styles.buttons}>
        <Button title={wt('ir.auto_save')} onPress={onSave} />
        <Button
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
