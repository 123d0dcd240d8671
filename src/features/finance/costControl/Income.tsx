import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { money } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import type { ChangeOrderIncome, CostControl, NoticeIncome } from './records';

type Line = {
  title: string;
  sub?: string;
  date?: string | null;
  /** Null where it is missing. */
  amount: unknown;
  tag: string;
  tone?: string;
  /** The client hasn't agreed yet. */
  href?: string;
};

const statusOf = (status: string) => wt(`cl.st.${status}`) || status;

/** What a project earns, and what of it counts. */
function incomeLines({ revenue, can }: CostControl): Line[] {
  const { contract_set, contract, nt_ok, nt_wait, hind_ok, hind_wait, other } = revenue;
  const order = ({ no, title, date }: ChangeOrderIncome) => ({ title: wt('ml.inc.nt', { no, t: title }), date });
  const notice = ({ no, cat, date }: NoticeIncome) => ({ title: wt('ml.inc.h', { no, t: wt(`cl.cat.${cat}`) }), date });
  return [
    {
      title: wt('ml.inc.bed'),
      sub: wt('ml.inc.bed_h'),
      amount: contract_set ? contract : null,
      tag: wt('ml.inc.contract'),
      href: can.mgmt ? '/management.php?tab=kar' : undefined,
    },
    ...nt_ok.map(each => ({
      ...order(each),
      amount: each.approved,
      tag: each.status === 'partial' ? wt('ml.inc.partial', { v: money(each.amount, 'whole') }) : statusOf(each.status),
      tone: 'done',
    })),
    ...nt_wait.map(each => ({
      ...order(each),
      amount: each.amount,
      tag: wt('ml.inc.not_cnt', { s: statusOf(each.status) }),
      tone: 'mut',
    })),
    ...hind_ok.map(each => ({ ...notice(each), amount: each.approved, tag: wt('ml.inc.h_ok'), tone: 'done' })),
    ...hind_wait.map(each => ({
      ...notice(each),
      amount: each.amount,
      tag: wt('ml.inc.not_cnt', { s: wt('eg.ok.sent') }),
      tone: 'mut',
    })),
    ...other.map(each => ({ ...each, amount: each.amount, tag: wt('ml.inc.other') })),
  ];
}

export const Income = ({ data }: { data: CostControl }) => (
  <Panel bodyStyle={styles.body}>
    <View>
      {incomeLines(data).map(({ title, sub, date, amount, tag, tone, href }, place) => (
        <View key={place} style={[styles.row, place > 0 && styles.rule]}>
          <View style={styles.line}>
            <View style={styles.title}>
              <TrText style={WT.body}>{title}</TrText>
              {!!sub && <TrText style={WT.note}>{sub}</TrText>}
            </View>
            <TrText style={[WT.bodyB, amount === null && styles.missing]}>
              {amount === null ? wt('ml.inc.missing') : money(amount, 'whole')}
            </TrText>
          </View>
          <Row>
            <TrText style={WT.note}>{fmtD(date) || '—'}</TrText>
            <Tag text={tag} tone={tone} />
            {href && <MoreLink title={wt('kb.edit')} href={href} />}
          </Row>
        </View>
      ))}
    </View>
    <View style={[styles.line, styles.total]}>
      <TrText style={[WT.bodyB, styles.title]}>{wt('ml.inc.total')}</TrText>
      <TrText style={WT.bodyB}>{money(data.revenue.total, 'whole')}</TrText>
    </View>
    <TrText style={WT.note}>{wt('ml.inc.note')}</TrText>
  </Panel>
);

const styles = StyleSheet.create({
  body: { gap: 12 },
  row: { gap: 6, paddingVertical: 10 },
  rule: { borderTopWidth: 1, borderTopColor: W.ln2 },
  line: { flexDirection: 'row', gap: 12 },
  title: { flex: 1, gap: 2 },
  missing: { color: W.red },
  total: { paddingTop: 12, borderTopWidth: 2, borderTopColor: W.ink },
});
