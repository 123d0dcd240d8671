import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { PortalLink } from './PortalLink';
import type { ClientLink } from './records';

type Action = (link: ClientLink) => Promise<void>;

type Props = { links: ClientLink[]; canWrite: boolean; rotate: Action; revoke: Action };

/** The links that open the portal; those that no longer do stay folded away. */
export function PortalLinks({ links, ...row }: Props) {
  const [isOpen, setOpen] = useState(false);
  const active = links.filter(({ state }) => state === 'active');
  const old = links.filter(({ state }) => state !== 'active');
  const rows = (shown: ClientLink[]) => shown.map(link => <PortalLink key={link.id} link={link} {...row} />);

  return (
    <Panel flush title={wt('setup.cl.list')}>
      {rows(active)}
      {!active.length && (
        <TrText style={[WT.text, styles.none]}>{wt(old.length ? 'setup.cl.none_act' : 'setup.cl.none')}</TrText>
      )}
      {old.length > 0 && (
        <View style={styles.toggle}>
          <Button
            kind="ghost"
            aria-expanded={isOpen}
            title={wt('setup.cl.show_old', { n: old.length })}
            onPress={() => setOpen(!isOpen)}
          />
        </View>
      )}
      {isOpen && rows(old)}
    </Panel>
  );
}

const styles = StyleSheet.create({
  none: { padding: 16 },
  toggle: { alignItems: 'flex-start' },
});
