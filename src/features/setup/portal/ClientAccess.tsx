import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { confirm } from '@/core/dialogs';
import { mayBeDone } from '@/core/offline/rules';
import { api } from '@/core/server/client';
import { absUrl } from '@/core/server/site';
import type { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import type { LinkDraft, PortalSettings } from './access';
import { FreshLink, type NewLink } from './FreshLink';
import { LinkForm } from './LinkForm';
import { LinkList } from './LinkList';
import {
  type ClientLink,
  type ClientLinksReply,
  type ClientPortalConfig,
  type ClientSettingsReply,
  readClientLinks,
} from './records';
import { SettingsForm } from './SettingsForm';

/** What is read of the host's record. */
export type PortalRecord = { client_links?: ClientLink[]; client_cfg?: ClientPortalConfig; can_write?: boolean };

type Props<R extends PortalRecord> = {
  S: R;
  setS: (update: (record: R) => R) => void;
  pid: number;
  /** The server's texts: `wt`, once those of "setup." are loaded. */
  T: typeof wt;
  /** Loads the host's record anew. */
  refresh: () => unknown;
};

type Named = Pick<ClientLink, 'label'>;

const labelOf = ({ label }: Named) => (label ?? '').trim();

/** The customer's access to a project: the links that open its portal, and what the portal shows. */
export function ClientAccess<R extends PortalRecord>({ S, setS, pid, T, refresh }: Props<R>) {
  /** Kept nowhere else: whoever has the address sees the project. */
  const [fresh, setFresh] = useState<NewLink | null>(null);
  const [message, setMessage] = useState('');
  const { client_links: links = [], client_cfg, can_write: canWrite = false } = S;

  const post = <Reply,>(action: string, body: object) =>
    api<Reply>(`/api/setup.php?a=${action}&pid=${pid}`, body).catch(error => {
      // A link whose answer was lost is in the list, with its address.
      if (mayBeDone(error)) refresh();
      throw error;
    });

  function take(reply: ClientLinksReply, link: Named) {
    const { links: client_links, new: made } = readClientLinks(reply);
    if (made) setFresh({ label: labelOf(link), address: absUrl(made.url), mail: made.mail });
    if (client_links) setS(record => ({ ...record, client_links }));
    refresh();
  }

  async function create(draft: LinkDraft) {
    setMessage('');
    take(await post('cl_create', draft), draft);
  }

  async function rotate(link: ClientLink) {
    if (!(await confirm(T('setup.cl.rotate_q', { l: labelOf(link) })))) return;
    setMessage('');
    take(await post('cl_rotate', { id: link.id }), link);
  }

  async function revoke(link: ClientLink) {
    if (!(await confirm(T('setup.cl.revoke_q', { l: labelOf(link) }), '', '', true))) return;
    const reply = await post<ClientLinksReply>('cl_revoke', { id: link.id });
    setFresh(now => (now?.label === labelOf(link) ? null : now));
    take(reply, link);
    setMessage(T('setup.cl.revoked'));
  }

  async function saveSettings(settings: PortalSettings) {
    setMessage('');
    const body = { ...settings, contact: settings.contact ? 1 : 0 };
    const { client_cfg } = await post<ClientSettingsReply>('cl_settings', body);
    setS(record => ({ ...record, client_cfg: client_cfg ?? { ...record.client_cfg, ...settings } }));
    setMessage(T('setup.cl.cfg_ok'));
  }

  return (
    <View style={styles.access}>
      <TrText style={WT.sm}>{T('setup.cl.what')}</TrText>
      <Button
        icon="out"
        title={T('setup.cl.preview')}
        onPress={() => openHref(`/client.php?pid=${pid}&preview=1`, T('setup.cl.preview'))}
        style={styles.preview}
      />
      {!!message && <News key={message} text={message} />}
      {fresh && <FreshLink key={fresh.address} link={fresh} T={T} />}
      {canWrite ? <LinkForm pid={pid} T={T} create={create} /> : <NoteBox>{T('setup.readonly')}</NoteBox>}
      <SettingsForm pid={pid} config={client_cfg} canWrite={canWrite} T={T} save={saveSettings} />
      <LinkList links={links} canWrite={canWrite} T={T} rotate={rotate} revoke={revoke} />
    </View>
  );
}

/** Stands far above the buttons that it answers. */
function News({ text }: { text: string }) {
  const line = useRevealed();
  return (
    <View ref={line}>
      <TrText aria-live="polite" style={[WT.sm, styles.message]}>
        {text}
      </TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  access: { gap: 16 },
  preview: { alignSelf: 'flex-start' },
  message: { color: W.ok },
});
