import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { messageOf } from '@/core/messageOf';
import type { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Panel } from '@/kit/Panel';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { Err } from '@/ui/Err';
import { type PortalSettings, settingsOf } from './access';
import type { ClientPortalConfig } from './records';

type Props = {
  pid: number;
  config?: ClientPortalConfig;
  canWrite: boolean;
  T: typeof wt;
  save: (settings: PortalSettings) => Promise<void>;
};

/** What the portal shows besides the progress. */
export function SettingsForm({ pid, config, canWrite, T, save }: Props) {
  const { values: settings, edit: change, ...draft } = useDraft(`portal settings ${pid}`, settingsOf(config));
  const [error, setError] = useState('');
  const { pm } = config ?? {};

  async function submit() {
    setError('');
    try {
      await draft.save(async changes => {
        await save(settings);
        return changes;
      });
    } catch (failure) {
      setError(messageOf(failure));
    }
  }

  return (
    <Panel title={T('setup.cl.cfg_h')} bodyStyle={styles.form}>
      <TextField
        multiline
        label={T('setup.cl.note')}
        placeholder={T('setup.cl.note_ph')}
        hint={T('setup.cl.note_h')}
        value={settings.note}
        onChangeText={note => change({ note })}
        maxLength={2000}
        editable={canWrite}
      />
      <DateField
        clear
        label={T('setup.cl.end')}
        hint={T('setup.cl.end_h')}
        value={settings.end}
        onChange={day => change({ end: day })}
        disabled={!canWrite}
      />
      <Check
        label={T('setup.cl.contact')}
        value={settings.contact}
        onChange={contact => change({ contact })}
        disabled={!canWrite}
      />
      <TextField
        label={T('setup.cl.c_name')}
        placeholder={pm?.name ?? ''}
        value={settings.contact_name}
        onChangeText={contact_name => change({ contact_name })}
        maxLength={120}
        editable={canWrite}
      />
      <TextField
        label={T('setup.cl.c_phone')}
        placeholder={pm?.phone ?? ''}
        value={settings.contact_phone}
        onChangeText={contact_phone => change({ contact_phone })}
        maxLength={60}
        keyboardType="phone-pad"
        editable={canWrite}
      />
      <TextField
        label={T('setup.cl.c_mail')}
        placeholder={pm?.mail ?? ''}
        hint={T('setup.cl.c_h')}
        value={settings.contact_mail}
        onChangeText={contact_mail => change({ contact_mail })}
        maxLength={160}
        keyboardType="email-address"
        autoCapitalize="none"
        editable={canWrite}
      />
      <Err text={error} />
      {canWrite && <Button kind="pri" title={T('setup.cl.cfg_save')} onPress={submit} />}
    </Panel>
  );
}

const styles = StyleSheet.create({ form: { gap: 12 } });
