import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { today } from '@/core/dates';
import { messageOf } from '@/core/messageOf';
import { wt } from '@/core/server/webDict';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { Err } from '@/ui/Err';
import { PAPER_LANGUAGES } from '../base/languages';
import { type LinkDraft, NEW_LINK } from './access';
import type { ClientLink, ClientLinksReply } from './records';

type Props = {
  pid: number;
  links: ClientLink[];
  /** The same afresh. */
  look: () => Promise<ClientLink[]>;
  create: (draft: LinkDraft) => Promise<ClientLinksReply | undefined>;
  onCreated: (label: string, made: ClientLinksReply['new']) => void;
};

export function LinkForm({ pid, links, look, create, onCreated }: Props) {
  const form = useRecordForm({
    name: `portal link ${pid}`,
    isInline: true,
    host: { data: links, look },
    rows: now => now,
    by: ({ created_by }) => created_by,
    formOf: () => NEW_LINK,
    textOf: ({ label }) => label,
    check({ label }) {
      if (!label.trim()) throw new Error(wt('setup.cl.label_req'));
    },
    create: typed => create({ ...typed, label: typed.label.trim() }),
    found: ({ label, url }) => ({ text: label ?? '', reply: { new: url ? { url } : undefined } }),
    onStored: (reply, { label }) => onCreated(label.trim(), reply.new),
  });
  const { values, edit } = form;
  const [error, setError] = useState('');

  async function submit() {
    setError('');
    await form.store().catch(failure => setError(messageOf(failure)));
  }

  return (
    <Panel title={wt('setup.cl.new_h')} bodyStyle={styles.form}>
      <TextField
        label={`${wt('setup.cl.label')} *`}
        placeholder={wt('setup.cl.label_ph')}
        value={values.label}
        onChangeText={label => edit({ label })}
        maxLength={160}
      />
      <Select
        label={wt('setup.cl.lang')}
        options={PAPER_LANGUAGES}
        value={values.lang as (typeof PAPER_LANGUAGES)[number][0]}
        onChange={lang => edit({ lang })}
      />
      <DateField
        clear
        label={wt('setup.cl.expires')}
        hint={wt('setup.cl.exp_hint')}
        value={values.expires_on}
        onChange={expires_on => edit({ expires_on })}
        min={today()}
      />
      <TextField
        label={wt('setup.cl.salut')}
        placeholder={wt('setup.cl.salut_ph')}
        hint={wt('setup.cl.salut_h')}
        value={values.salutation}
        onChangeText={salutation => edit({ salutation })}
        maxLength={120}
      />
      <Err text={error} />
      <Button kind="pri" icon="plus" title={wt('setup.cl.create')} onPress={submit} />
    </Panel>
  );
}

const styles = StyleSheet.create({ form: { gap: 12 } });
