import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { OverviewContext } from '@/features/dashboard/model';
import type { ProjectOverview, WeekItem } from '@/features/dashboard/records';
import { Panel, Sec } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { MoreLink } from '@/shell/links/MoreLink';
import type { SiteHref } from '@/shell/nav/records';
import { TrText } from '@/ui/TrText';
import { Crew } from './Crew';
import { WeekRow } from './WeekRow';

const MOST_ROWS = 8;

/** What begins and ends this week, who is there, and what should have happened already. */
export function Week({ context }: { context: OverviewContext }) {
  const { overview, pid } = context;
  const week = overview.this_week;
  if (!overview.can.track || !week) return null;

  const { starts, finishes, late_start, late_finish, lookahead_href: ahead } = week;
  const isLate = toNumber(late_start) > 0 || toNumber(late_finish) > 0;
  return (
    <Panel
      flush
      title={wt('ov.w.title', { kw: week.kw })}
      lead={`${fmtD(week.mon)} – ${fmtD(week.sun)}`}
      extra={<MoreLink title={wt('ov.w.la')} href={ahead} />}
    >
      <Sec title={wt('ov.w.starts')} count={starts.length}>
        <WeekList items={starts} empty={wt('ov.w.none_s')} ahead={ahead} overview={overview} />
      </Sec>
      <Sec title={wt('ov.w.fins')} count={finishes.length}>
        <WeekList items={finishes} empty={wt('ov.w.none_f')} ahead={ahead} overview={overview} />
      </Sec>
      {week.crew && (
        <Sec title={wt('ov.w.crew')} last={!isLate}>
          <Crew crew={week.crew} focus={context.focus} />
          {overview.can.hours && (
            <MoreLink title={wt('ov.w.daily')} href={`/daily_work.php?pid=${pid}#/hafta`} style={styles.link} />
          )}
        </Sec>
      )}
      {isLate && (
        <Sec last>
          <View style={styles.late}>
            <WIcon name="alert" color={W.red} />
            <TrText style={[WT.bodyB, styles.lateText]}>
              {wt('ov.w.late', { s: numberText(late_start), f: numberText(late_finish) })}
            </TrText>
            <MoreLink title={wt('ov.w.la')} href={ahead} />
          </View>
        </Sec>
      )}
    </Panel>
  );
}

type ListProps = { items: WeekItem[]; empty: string; ahead?: SiteHref; overview: ProjectOverview };

function WeekList({ items, empty, ahead, overview }: ListProps) {
  if (!items.length) return <TrText style={WT.note}>{empty}</TrText>;
  const more = items.length - MOST_ROWS;
  return (
    <>
      {items.slice(0, MOST_ROWS).map((item, i) => (
        <WeekRow key={i} item={item} cap={toNumber(overview.kpi.cap) || 100} today={overview.today} isFirst={i === 0} />
      ))}
      {more > 0 && <MoreLink title={wt('ov.i.more', { n: more })} href={ahead} style={styles.link} />}
    </>
  );
}

const styles = StyleSheet.create({
  link: { alignSelf: 'flex-start', marginTop: 10 },
  late: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 6 },
  lateText: { flexShrink: 1, color: W.red },
});
