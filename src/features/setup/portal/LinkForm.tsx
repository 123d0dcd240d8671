import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { today } from '@/core/dates';
import { messageOf } from '@/core/messageOf';
import type { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { Err } from '@/ui/Err';
import { type LinkDraft, NEW_LINK } from './access';

const LINK_LANGS = [
  ['de', 'Deutsch'],
  ['tr', 'Türkçe'],
  ['en', 'English'],
] as const;

type Props = { pid: number; T: typeof wt; create: (draft: LinkDraft) => Promise<void> };

export function LinkForm({ pid, T, create }: Props) {
  const { values: draft, edit: change, save } = useDraft(`portal link ${pid}`, NEW_LINK);
  const [error, setError] = useState('');

  async function submit() {
    if (!draft.label.trim()) return setError(T('setup.cl.label_req'));
    setError('');
    try {
      await save(async changes => {
        await create(draft);
        return changes;
      });
    } catch (failure) {
      setError(messageOf(failure));
    }
  }

  return (
    <Panel title={T('setup.cl.new_h')} bodyStyle={styles.form}>
      <TextField
        label={`${T('setup.cl.label')} *`}
        placeholder={T('setup.cl.label_ph')}
        value={draft.label}
        onChangeText={label => change({ label })}
        maxLength={160}
      />
      <Select
        label={T('setup.cl.lang')}
        options={LINK_LANGS}
        value={draft.lang as (typeof LINK_LANGS)[number][0]}
        onChange={lang => change({ lang })}
      />
      <DateField
        clear
        label={T('setup.cl.expires')}
        hint={T('setup.cl.exp_hint')}
        value={draft.expires_on}
        onChange={expires_on => change({ expires_on })}
        min={today()}
      />
      <TextField
        label={T('setup.cl.salut')}
        placeholder={T('setup.cl.salut_ph')}
        hint={T('setup.cl.salut_h')}
        value={draft.salutation}
        onChangeText={salutation => change({ salutation })}
        maxLength={120}
      />
      <Err text={error} />
      <Button kind="pri" icon="plus" title={T('setup.cl.create')} onPress={submit} />
    </Panel>
  );
}

const styles = StyleSheet.create({ form: { gap: 12 } });
