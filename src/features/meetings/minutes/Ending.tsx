import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { isOff, toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { LANGS, lang, t } from '@/core/texts';
import { useWaitingForms } from '@/core/useFormKey';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { Sec } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { useHost } from '../host';
import type { Meeting } from '../records';
import { type Sent, tellSent } from '../words';
import { closeMeeting, deleteMeeting, reopenMeeting } from './deeds';

type Props = {
  meeting: Meeting;
  /** How many get the minutes. */
  n: number;
};

/** What becomes of a meeting: its minutes go out, it is opened again, or deleted. */
export function Ending({ meeting, n }: Props) {
  const host = useHost();
  const [language, setLanguage] = useState(lang());
  const { id, no, closed, items, can_delete } = meeting;
  const waiting = useWaitingForms(`meeting item ${host.pid} ${id} `).length;

  async function close() {
    // What he has written without signal would be missing in all mails.
    const question = t('{n} kayıt gönderilmeyi bekliyor', { n: waiting });
    if (waiting && !(await confirm(question, '', wt('meet.close_btn')))) return;
    const hasTask = items.some(({ kind }) => kind === 'task');
    if (!hasTask && !(await confirm(wt('meet.no_task_q'), '', wt('meet.close_btn')))) return;
    const reply = await closeMeeting<Sent>(host, id, language);
    tellSent(reply ?? {}, wt('meet.closed'));
  }

  async function remove() {
    if (await confirm(wt('meet.del_m_q', { m: no }), '', wt('common.delete'), true)) await deleteMeeting(host, id);
  }

  if (!host.mayRun) {
    return toNumber(closed) ? null : (
      <Sec last>
        <NoteBox>{wt('meet.only_pm_note')}</NoteBox>
      </Sec>
    );
  }
  if (toNumber(closed)) {
    return (
      <Sec last>
        <Button kind="ghost" icon="undo" title={wt('meet.reopen_m')} onPress={() => reopenMeeting(host, id)} />
      </Sec>
    );
  }
  return (
    <Sec last title={wt('meet.close_send')}>
      <View style={styles.ending}>
        <Select label={wt('meet.minutes_lang')} value={language} options={LANGS} onChange={setLanguage} />
        <TrText style={WT.note}>{`${wt('meet.recipients')}: ${wt('meet.n_people', { n })}`}</TrText>
        <Button kind="pri" icon="send" title={wt('meet.close_btn')} onPress={close} />
        {!isOff(can_delete) && (
          <>
            <TrText style={WT.cap}>{wt('meet.del_m_hint')}</TrText>
            <Button kind="ghost" icon="trash" title={wt('meet.del_m')} onPress={remove} />
          </>
        )}
      </View>
    </Sec>
  );
}

const styles = StyleSheet.create({ ending: { gap: 10 } });
