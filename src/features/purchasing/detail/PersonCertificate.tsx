import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { openHref } from '@/shell/links/openHref';
import type { PurchaseCertificate } from '../records';

type Props = { cert: PurchaseCertificate; pid?: number | null };

/** For whom a certificate is bought, and whether it can be applied for. */
export function PersonCertificate({ cert, pid }: Props) {
  const { person, cert_name, status, done_at } = cert;
  const until = cert.cert?.valid_until;
  return (
    <Panel title={wt('p5.buy.cert_h')} bodyStyle={styles.body}>
      <FactList>
        <Fact label={wt('p5.buy.cert_person')} value={person} />
        <Fact
          label={wt('p5.buy.cert_doc')}
          value={dotted(cert_name, until && wt('p5.buy.cert_valid', { d: fmtD(until) }))}
        />
        <Fact half label={wt('p5.buy.cert_birth')} value={birthText(cert)} />
        <Fact
          half
          label={wt('p5.buy.c.state')}
          value={status === 'done' ? wt('p5.buy.cert_done', { d: fmtD(done_at) }) : wt('p5.buy.cert_open')}
        />
      </FactList>
      {!!pid && (
        <Button
          title={wt('p5.buy.cert_go')}
          onPress={() => openHref(`/certs.php?pid=${pid}`, wt('p5.buy.title'))}
          style={styles.button}
        />
      )}
    </Panel>
  );
}

function birthText({ personal, birth_date, birth_place, apply_missing }: PurchaseCertificate): string {
  if (personal) return dotted(fmtD(birth_date), birth_place) || wt('p5.buy.cert_birth_miss');
  return wt(apply_missing.length ? 'p5.buy.cert_birth_miss' : 'p5.buy.cert_birth_hidden');
}

const styles = StyleSheet.create({ body: { gap: 12 }, button: { alignSelf: 'flex-start' } });
