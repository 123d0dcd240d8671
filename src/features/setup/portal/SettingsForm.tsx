import { type ComponentProps, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { messageOf } from '@/core/messageOf';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Panel } from '@/kit/Panel';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { NewerNote } from '@/shared/forms/NewerNote';
import { Err } from '@/ui/Err';
import { type PortalSettings, settingsOf } from './access';
import type { ClientPortalConfig } from './records';

type Props = {
  pid: number;
  config?: ClientPortalConfig;
  canWrite: boolean;
  /** Loads the same afresh. */
  look: () => Promise<ClientPortalConfig | undefined>;
  save: (settings: PortalSettings) => Promise<object | undefined>;
};

/** What the portal shows besides the progress. */
export function SettingsForm({ pid, config, canWrite, look, save }: Props) {
  const draft = useDraft(`portal settings ${pid}`, settingsOf(config));
  const { values: settings, newer, edit: change, drop } = draft;
  const [error, setError] = useState('');
  const { pm } = config ?? {};

  async function submit() {
    setError('');
    try {
      await draft.saveOver({ look, read: settingsOf, send: save });
    } catch (failure) {
      setError(messageOf(failure));
    }
  }

  const field = (name: 'note' | 'contact_name' | 'contact_phone' | 'contact_mail', input: FieldProps) => (
    <View>
      <TextField
        {...input}
        value={settings[name]}
        onChangeText={text => change({ [name]: text })}
        editable={canWrite}
      />
      <NewerNote text={newer[name]} onDrop={() => drop([name])} />
    </View>
  );
  return (
    <Panel title={wt('setup.cl.cfg_h')} bodyStyle={styles.form}>
      {field('note', {
        multiline: true,
        label: wt('setup.cl.note'),
        placeholder: wt('setup.cl.note_ph'),
        hint: wt('setup.cl.note_h'),
        maxLength: 2000,
      })}
      <View>
        <DateField
          clear
          label={wt('setup.cl.end')}
          hint={wt('setup.cl.end_h')}
          value={settings.end}
          onChange={end => change({ end })}
          disabled={!canWrite}
        />
        <NewerNote text={newer.end === undefined ? undefined : fmtD(newer.end)} onDrop={() => drop(['end'])} />
      </View>
      <Check
        label={wt('setup.cl.contact')}
        value={settings.contact}
        onChange={contact => change({ contact })}
        disabled={!canWrite}
      />
      {field('contact_name', { label: wt('setup.cl.c_name'), placeholder: pm?.name ?? '', maxLength: 120 })}
      {field('contact_phone', {
        label: wt('setup.cl.c_phone'),
        placeholder: pm?.phone ?? '',
        maxLength: 60,
        keyboardType: 'phone-pad',
      })}
      {field('contact_mail', {
        label: wt('setup.cl.c_mail'),
        placeholder: pm?.mail ?? '',
        hint: wt('setup.cl.c_h'),
        maxLength: 160,
        keyboardType: 'email-address',
        autoCapitalize: 'none',
      })}
      <Err text={error} />
      {canWrite && <Button title={wt('setup.cl.cfg_save')} onPress={submit} />}
    </Panel>
  );
}

type FieldProps = ComponentProps<typeof TextField>;

const styles = StyleSheet.create({ form: { gap: 12 } });
