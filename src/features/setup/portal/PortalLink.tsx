import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { absUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { shareText } from '@/platform/shareText';
import { TrText } from '@/ui/TrText';
import { stampText } from './access';
import type { ClientLink } from './records';

type Props = {
  link: ClientLink;
  canWrite: boolean;
  rotate: (link: ClientLink) => Promise<void>;
  revoke: (link: ClientLink) => Promise<void>;
};

export function PortalLink({ link, canWrite, rotate, revoke }: Props) {
  const isActive = link.state === 'active';
  const address = isActive && link.url ? absUrl(link.url) : '';
  const hint = link.url || !link.hint ? '' : wt('setup.cl.hint', { h: link.hint });
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <TrText style={[WT.bodyB, styles.label, !isActive && styles.muted]}>{link.label}</TrText>
        <Tag text={wt(`setup.cl.st.${link.state}`)} tone={isActive ? 'done' : undefined} />
        <TrText style={WT.note}>{dotted(link.lang?.toUpperCase(), hint)}</TrText>
      </View>
      {address !== '' && (
        <View style={styles.line}>
          <TrText selectable numberOfLines={2} style={[WT.text, styles.address]}>
            {address}
          </TrText>
          <Button sm title={wt('setup.cl.copy')} onPress={() => shareText(address)} />
        </View>
      )}
      {isActive && !link.url && <TrText style={WT.note}>{wt('setup.cl.old_fmt')}</TrText>}
      <TrText style={WT.note}>{[validity(link), made(link), viewed(link)].join(' · ')}</TrText>
      {isActive && canWrite && (
        <View style={styles.line}>
          <Button title={wt('setup.cl.rotate')} onPress={() => rotate(link)} />
          <Button title={wt('setup.cl.revoke')} onPress={() => revoke(link)} />
        </View>
      )}
    </View>
  );
}

function validity({ state, expires_on, revoked_at, revoked_by }: ClientLink) {
  if (state === 'revoked') return wt('setup.cl.revoked_at', { d: stampText(revoked_at), u: revoked_by ?? '' });
  return expires_on ? wt('setup.cl.until', { d: fmtD(expires_on) }) : wt('setup.cl.unlimited');
}

const made = ({ created_at, created_by }: ClientLink) =>
  wt('setup.cl.created', { d: stampText(created_at), u: created_by ?? '' });

const viewed = ({ last_viewed_at, views }: ClientLink) =>
  last_viewed_at ? wt('setup.cl.viewed', { d: stampText(last_viewed_at), n: toNumber(views) }) : wt('setup.cl.never');

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: 16, paddingVertical: 14, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 6 },
  label: { flexShrink: 1 },
  muted: { color: W.mut },
  address: { flex: 1 },
});
