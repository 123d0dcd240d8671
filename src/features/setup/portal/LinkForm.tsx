import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { today } from '@/core/dates';
import { messageOf } from '@/core/messageOf';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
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
  const name = `portal link ${pid}`;
  const { values: draft, isDirty, edit: change, save } = useDraft(name, NEW_LINK);
  const createOnce = useCreateOnce<ClientLink['id'], ClientLinksReply | undefined>(name, isDirty);
  const [error, setError] = useState('');

  async function submit() {
    const body = { ...draft, label: draft.label.trim() };
    if (!body.label) return setError(wt('setup.cl.label_req'));
    setError('');
    try {
      const reply = await save(() =>
        createOnce({
          known: links.map(({ id }) => id),
          body,
          send: () => create(body),
          async find(isMine) {
            const link = (await look()).find(({ id, label }) => isMine(id, label));
            return link && { reply: { new: link.url ? { url: link.url } : undefined } };
          },
        }),
      );
      if (reply) onCreated(body.label, reply.new);
    } catch (failure) {
      setError(messageOf(failure));
    }
  }

  return (
    <Panel title={wt('setup.cl.new_h')} bodyStyle={styles.form}>
      <TextField
        label={`${wt('setup.cl.label')} *`}
        placeholder={wt('setup.cl.label_ph')}
        value={draft.label}
        onChangeText={label => change({ label })}
        maxLength={160}
      />
      <Select
        label={wt('setup.cl.lang')}
        options={PAPER_LANGUAGES}
        value={draft.lang as (typeof PAPER_LANGUAGES)[number][0]}
        onChange={lang => change({ lang })}
      />
      <DateField
        clear
        label={wt('setup.cl.expires')}
        hint={wt('setup.cl.exp_hint')}
        value={draft.expires_on}
        onChange={expires_on => change({ expires_on })}
        min={today()}
      />
      <TextField
        label={wt('setup.cl.salut')}
        placeholder={wt('setup.cl.salut_ph')}
        hint={wt('setup.cl.salut_h')}
        value={draft.salutation}
        onChangeText={salutation => change({ salutation })}
        maxLength={120}
      />
      <Err text={error} />
      <Button kind="pri" icon="plus" title={wt('setup.cl.create')} onPress={submit} />
    </Panel>
  );
}

const styles = StyleSheet.create({ form: { gap: 12 } });
