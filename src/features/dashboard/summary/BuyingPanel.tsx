import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { SummaryContext } from '@/features/dashboard/model';
import type { Purchase } from '@/features/dashboard/summaryRecords';
import { incomingUnit } from '@/features/purchasing/receipt/units';
import { Panel } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { MoreLink } from '@/shell/links/MoreLink';
import { TrText } from '@/ui/TrText';
import { Rows, Strong } from './Rows';

/** What is requested and ordered for the project. */
export function BuyingPanel({ context: { summary, pid } }: { context: SummaryContext }) {
  const { rows = [] } = summary.buy ?? {};
  const title = wt('hg.ov_b_title');
  return (
    <Panel
      title={title}
      lead={wt('hg.ov_b_lead')}
      extra={<MoreLink title={wt('gn.purchase') || title} href={`/purchasing.php?pid=${pid}`} />}
    >
      {rows.length ? (
        <Rows>
          {rows.map(row => (
            <Order key={row.no} row={row} />
          ))}
        </Rows>
      ) : (
        <TrText style={WT.note}>{wt('hg.ov_b_none')}</TrText>
      )}
    </Panel>
  );
}

function Order({ row: { no, title, qty, unit, status, late, need, supplier, eta } }: { row: Purchase }) {
  return (
    <>
      <TrText style={WT.body}>
        {`${no} · `}
        <Strong>{title}</Strong>
        {` ${numberText(qty)}\u00a0${incomingUnit(unit)}`}
      </TrText>
      <View style={styles.state}>
        <Tag
          text={wt(`hg.ov_b_st_${status}`) || status}
          tone={late ? 'bad' : status === 'delivered' ? 'done' : undefined}
        />
        {late && (
          <TrText style={WT.text}>
            <Strong tone="red">{wt('hg.ov_b_late_row')}</Strong>
          </TrText>
        )}
      </View>
      <TrText style={WT.note}>
        {[
          `${wt('hg.ov_b_c_need')}: ${fmtDM(need)}`,
          `${wt('hg.ov_b_c_sup')}: ${supplier || '—'}`,
          `${wt('hg.ov_b_c_eta')}: ${fmtDM(eta) || '—'}`,
        ].join(' · ')}
      </TrText>
    </>
  );
}

const styles = StyleSheet.create({
  state: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
