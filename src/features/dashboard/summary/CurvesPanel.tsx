import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { numberText } from '@/core/written';
import type { SummaryContext } from '@/features/dashboard/model';
import type { ProjectSummary } from '@/features/dashboard/summaryRecords';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { Measure, Svg } from '@/shared/charts/native';
import { MoreLink } from '@/shell/links/MoreLink';
import type { Area } from '@/steel/records';
import { TrText } from '@/ui/TrText';
import { type CurveMark, curveSvg } from './curveSvg';
import { AREA_COLORS, isoWeek } from './rules';

type Dates = ProjectSummary['dates'];

const OWN_WIDTH = 360;

/** Planned and real progress of an area, or of the whole project. */
export function CurvesPanel({
  context: { overview, summary, pid },
  area,
}: {
  context: SummaryContext;
  area?: Area | '';
}) {
  const { curves, dates, view } = summary;
  const hasWeeks = curves.weeks.length > 0;
  const w = overview.week.kw;
  const title = area ? wt(`hg.ov_curve_t_${area}`) : wt('ov.c.title');
  const color = area ? AREA_COLORS[area] : W.indT;
  const svg = curveSvg({ curves, shown: area || 'all', color, marks: marksOf(dates, area), name: title });
  const hours = `/hours_summary.php?pid=${pid}${area ? `&area=${area}` : ''}`;
  return (
    <Panel
      title={title}
      lead={`${wt('hg.ov_curve_lead', { w })} ${planText(summary, area)}`}
      extra={view.links.hours && <MoreLink title={wt('hg.ov_hours_link')} href={hours} />}
      bodyStyle={hasWeeks && styles.body}
    >
      {hasWeeks ? (
        <>
          <Measure>{width => <Svg svg={svg} width={Math.min(width, OWN_WIDTH)} />}</Measure>
          <ColourKey
            items={[
              [color, area ? wt(`hg.ov_real_${area}`) : wt('hg.ov_real')],
              [W.mut, area ? wt(`hg.ov_planl_${area}`) : wt('hg.ov_planl')],
              // The chart of a completed project ends before today.
              ...(curves.today_idx == null ? [] : [[W.red, wt('hg.ov_today_w', { w }), true] as const]),
            ]}
          />
        </>
      ) : (
        <TrText style={WT.note}>{wt('ov.c.none')}</TrText>
      )}
    </Panel>
  );
}

function planText({ dates, curves: { share } }: ProjectSummary, area?: Area | '') {
  if (area) return wt(`hg.ov_lin_${area}`, { r: weeksText(dates, area) });
  return wt('hg.ov_lin_all', {
    a: weeksText(dates, 'shop'),
    b: weeksText(dates, 'site'),
    s: numberText(share.shop),
    t: numberText(share.site),
  });
}

/** The weeks in which an area is planned to work. */
function weeksText(dates: Dates, area: Area) {
  const span = dates?.[area];
  return span ? wt('hg.ov_rng', { a: isoWeek(span[0]), b: isoWeek(span[1]) }) : wt('hg.ov_no_dates_s');
}

function marksOf(dates: Dates, area?: Area | ''): CurveMark[] {
  const mark = (kind: 'start' | 'end', area: Area): CurveMark[] => {
    const day = dates?.[area]?.[kind === 'start' ? 0 : 1];
    return day ? [{ day, text: wt(`hg.ov_m_${kind}_${area}`, { w: isoWeek(day) }) }] : [];
  };
  return area ? [...mark('start', area), ...mark('end', area)] : [...mark('end', 'shop'), ...mark('end', 'site')];
}

type LegendItem = readonly [color: string, text: string, isThin?: boolean];

/** What the lines of a chart stand for. */
const ColourKey = ({ items }: { items: LegendItem[] }) => (
  <View style={styles.legend}>
    {items.map(([color, text, isThin], i) => (
      <View key={i} style={styles.item}>
        <View style={[styles.swatch, { backgroundColor: color }, isThin && styles.thin]} />
        <TrText style={WT.note}>{text}</TrText>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  // On a usual phone the chart has its own size then.
  body: { paddingHorizontal: 12 },
  legend: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 14, rowGap: 4, marginTop: 6 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  swatch: { width: 16, height: 4, borderRadius: 2 },
  thin: { height: 2 },
});
