import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { PdfButton } from '@/kit/PdfButton';
import { PressRow } from '@/kit/PressRow';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import type { ChangeOrderRow } from '../model/records';
import { approvalTag, isPaid, priceText, STATUS_TONES, titleOf } from './rules';

/** The printed change order, where there is one. */
const pdfOf = (pid: number, { src, id }: ChangeOrderRow) =>
  ({
    ek: `/project_reports.php?pid=${pid}#nt-${id}`,
    nr: `/reports.php?action=nt_view&pid=${pid}&id=${encodeURIComponent(String(id))}&print=1`,
  })[src];

type Props = { pid: number; row: ChangeOrderRow; isFirst: boolean; onPress: () => void };

export function OrderRow({ pid, row, isFirst, onPress }: Props) {
  const { src, kind, no, rev, parent, tcn_ref, note, date, amount, currency, approved, status, mgr } = row;
  const pdf = pdfOf(pid, row);
  const isWatched = src === 'ek' && (!!mgr?.state || status === 'draft' || status === 'sent');
  const origin = dotted(kind !== 'ek' && wt(`cl.src.${kind}`), !!parent && wt('cl.nt.ccr_of', { n: tcn_ref }), note);
  return (
    <PressRow isFirst={isFirst} onPress={onPress} style={!!parent && styles.indented}>
      <TrText style={WT.bodyB}>
        {dotted(`${no || '—'}${toNumber(rev) > 0 ? `  ${wt('ek.c.rev', { n: rev })}` : ''}`, titleOf(row) || '—')}
      </TrText>
      {!!origin && <TrText style={WT.note}>{origin}</TrText>}
      <TrText style={WT.text}>
        {dotted(
          `${wt('cl.c.date')}: ${fmtD(date)}`,
          `${wt('cl.c.amount')}: ${priceText(amount, currency)}`,
          isPaid(status) && `${wt('cl.c.approved')}: ${priceText(approved, currency)}`,
        )}
      </TrText>
      <Row>
        <Tag tone={STATUS_TONES[status]} text={wt(`cl.st.${status}`)} />
        {isWatched && <Tag {...approvalTag(mgr)} />}
        {mgr?.phone && <Tag tone="mut" text={wt('ek.mgr.phone')} />}
      </Row>
      <TrText style={WT.note}>
        {dotted(
          `${wt('ek.c.sent')}: ${fmtD(row.sent_on) || '—'}`,
          `${wt('ek.c.decided')}: ${fmtD(row.decided_on) || '—'}`,
        )}
      </TrText>
      {!!pdf && <PdfButton sm onPress={() => openSite(pdf)} style={styles.pdf} />}
    </PressRow>
  );
}

const styles = StyleSheet.create({
  indented: { paddingLeft: 32 },
  pdf: { alignSelf: 'flex-start', marginTop: 4 },
});
