import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { absUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { useRevealed } from '@/ui/keyboard';
import { TrText } from '@/ui/TrText';
import type { PortalSettings } from './access';
import { FreshLink, type NewLink } from './FreshLink';
import { LinkForm } from './LinkForm';
import { PortalLinks } from './PortalLinks';
import {
  type ClientLink,
  type ClientLinksReply,
  type ClientPortalConfig,
  type ClientSettingsReply,
  readClientLinks,
} from './records';
import { SettingsForm } from './SettingsForm';

/** What is read of the page's record. */
type PortalRecord = { client_links: ClientLink[]; client_cfg?: ClientPortalConfig; can_write: boolean };

type Props<R extends PortalRecord> = {
  pid: number;
  record: R;
  query: Pick<DataQuery<R>, 'look' | 'change' | 'reload'>;
};

const labelOf = ({ label }: Pick<ClientLink, 'label'>) => (label ?? '').trim();

/** The customer's access to a project: the links that open its portal, and what the portal shows. */
export function ClientAccess<R extends PortalRecord>({ pid, record, query }: Props<R>) {
  /** Kept nowhere else: whoever has the address sees the project. */
  const [fresh, setFresh] = useState<NewLink | null>(null);
  const [message, setMessage] = useState('');
  const { client_links: links, client_cfg, can_write: canWrite } = record;

  function post<Reply>(action: string, body: object) {
    setMessage('');
    return api<Reply>(`/api/setup.php?a=${action}&pid=${pid}`, body);
  }

  async function changeLinks(action: string, body: object) {
    const reply = await query.change(
      () => post<ClientLinksReply>(action, body).then(readClientLinks),
      (now, { links }) => ({ ...now, client_links: links ?? now.client_links }),
    );
    // The first link ends the step of the setup, the last one opens it again.
    query.reload();
    return reply;
  }

  const show = (label: string, made: ClientLinksReply['new']) =>
    setFresh(made ? { label, address: absUrl(made.url), mail: made.mail } : null);

  async function saveSettings(settings: PortalSettings) {
    const reply = await query.change(
      () => post<ClientSettingsReply>('cl_settings', { ...settings, contact: settings.contact ? 1 : 0 }),
      (now, { client_cfg }) => ({ ...now, client_cfg: client_cfg ?? { ...now.client_cfg, ...settings } }),
    );
    setMessage(wt('setup.cl.cfg_ok'));
    return reply;
  }

  async function rotate(link: ClientLink) {
    if (!(await confirm(wt('setup.cl.rotate_q', { l: labelOf(link) })))) return;
    const old = standing(record, link);
    const reply = await asSeen({
      shown: record,
      look: query.look,
      read(now) {
        const { state, address } = standing(now, link);
        return { state, isOld: address === old.address };
      },
      wanted: { isOld: false },
      send: () => changeLinks('cl_rotate', { id: link.id }),
    });
    show(labelOf(link), reply?.new);
  }

  async function revoke(link: ClientLink) {
    if (!(await confirm(wt('setup.cl.revoke_q', { l: labelOf(link) }), '', '', true))) return;
    await decide({
      shown: record,
      look: query.look,
      find: ({ client_links }) => client_links.find(({ id }) => id === link.id),
      wanted: { state: 'revoked' } as Partial<ClientLink>,
      besides: ['views', 'last_viewed_at'],
      send: () => changeLinks('cl_revoke', { id: link.id }),
    });
    setFresh(now => (now?.label === labelOf(link) ? null : now));
    setMessage(wt('setup.cl.revoked'));
  }

  return (
    <View style={styles.access}>
      <TrText style={WT.text}>{wt('setup.cl.what')}</TrText>
      <Button
        icon="out"
        title={wt('setup.cl.preview')}
        onPress={() => openHref(`/client.php?pid=${pid}&preview=1`, wt('setup.cl.preview'))}
        style={styles.preview}
      />
      {!!message && <News key={message} text={message} />}
      {fresh && <FreshLink key={fresh.address} link={fresh} />}
      {canWrite ? (
        <LinkForm
          pid={pid}
          links={links}
          look={() => query.look().then(now => now.client_links)}
          create={draft => changeLinks('cl_create', draft)}
          onCreated={show}
        />
      ) : (
        <NoteBox>{wt('setup.readonly')}</NoteBox>
      )}
      <SettingsForm
        pid={pid}
        config={client_cfg}
        canWrite={canWrite}
        look={() => query.look().then(now => now.client_cfg)}
        save={saveSettings}
      />
      <PortalLinks links={links} canWrite={canWrite} rotate={rotate} revoke={revoke} />
    </View>
  );
}

/** How a link stands, with the address that opens the portal; old ones are known by their hint. */
function standing({ client_links }: PortalRecord, { id }: ClientLink) {
  const { state, url, hint } = client_links.find(link => link.id === id) ?? {};
  return { state, address: state === 'active' ? url || hint || '' : '' };
}

/** Stands far above the buttons that it answers. */
function News({ text }: { text: string }) {
  const line = useRevealed();
  return (
    <View ref={line}>
      <TrText aria-live="polite" style={[WT.text, styles.message]}>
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
