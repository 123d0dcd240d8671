/*
 * Draws one project as a card: a ring with its progress, its name and risk, and below them a grid
 * of figures that each lead to their own page. `cellsOf` describes the grid as plain data with an
 * address per cell, and turns the addresses into press handlers at its end. Parts that the server
 * left out, such as money, give no cell. The card is memoized, so it is drawn again only when it
 * gets another project or other cost categories.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { KpiGrid, type KpiTile } from '@/kit/KpiGrid';
import { Link } from '@/kit/Link';
import { Panel } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { Ring } from '@/shared/charts/native';
import { RiskTag } from '@/shared/rich/RiskTag';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { CostBar, CrewBars, PlanBar } from './Bars';
import type { CostCats, PortfolioProject } from './records';
import { nameOf, share } from './rules';

type Props = { project: PortfolioProject; cats?: CostCats | null };

/** How a project stands, with the way to each of its figures. */
export const ProjectCard = memo(function ProjectCard({ project, cats }: Props) {
  // Sorting moves the same project objects around, so the memo holds and no card is redrawn for a
  // new order.
  const { id, name, href, meta, why, risk, chip, ask, pct, plan_pct, behind } = project;
  const open = () => openHref(href, name);
  // Small progress gets one decimal place in the ring, or it would hardly seem to move: 5.25 has
  // one, while 0, 10 and 45 have none.
  const isBegun = toNumber(pct) > 0 && toNumber(pct) < 10;
  return (
    <Panel flush>
      <View style={styles.top}>
        <View style={styles.head}>
          <Ring size={76} value={pct} plan={plan_pct} bad={!!behind} dec={isBegun ? 1 : 0} />
          <View style={styles.texts}>
            <Link onPress={open} style={styles.name}>
              {nameOf(project)}
            </Link>
            {!!meta && <TrText style={WT.cap}>{meta}</TrText>}
            {!!why && <TrText style={[WT.note, risk === 'high' && styles.urgent]}>{why}</TrText>}
          </View>
        </View>
        <Row>
          <RiskTag chip={chip} style={styles.chip} />
          {!!ask && (
            <Button
              sm
              icon="msg"
              title={wt('chat.ask_btn')}
              onPress={() => openHref(`/chat.php?pid=${id}&ask=pm`, wt('chat.ask_btn'))}
            />
          )}
          <Button sm title={wt('pf.open_project')} onPress={open} />
        </Row>
      </View>
      <KpiGrid style={styles.cells} items={cellsOf(project, cats)} />
    </Panel>
  );
});

/**
 * A cell names its address instead of a handler, so that all handlers are made in one place.
 */
type Cell = Omit<KpiTile, 'onPress'> & { href: string };

/**
 * Builds the cells in the order in which they are shown. `money`, `nt` and `hind` may be null or
 * missing; their cells then become false, which the grid's items allow.
 */
function cellsOf(project: PortfolioProject, cats: Props['cats']): (KpiTile | false)[] {
  // `nt.money` decides the label: with it the figure is the approved amount, without it the cell
  // speaks of change orders in general. `hind` has two texts as well: with `open` "0" and `days` 4
  // it takes `hind_sub2`, so the days are told even when nothing is open.
  const { id, money, nt, hind } = project;
  // In `main` the third place marks a figure as bad, and the fourth is set for what merely goes
  // with it, such as "NCR" or the plan after the slash. A missing progress plan shows as "/ —",
  // but a missing or zero crew plan leaves its part out. The quality text adds the number of
  // failures only if there are some: "4 %" with 2 failures becomes "4 % (2)". A `t` may be empty,
  // as `over` is for a project within its budget.
  const cells: (Cell | null | undefined | false)[] = [
    {
      label: wt('pf.progress'),
      href: `/project.php?id=${id}`,
      main: [
        [project.pct_txt, null, !!project.behind],
        [`/ ${project.plan_txt || '—'}`, null, false, true],
      ],
      chart: <PlanBar project={project} />,
      subs: [{ t: `${wt('pf.shop')} ${share(project.shop_pct)} · ${wt('pf.site')} ${share(project.site_pct)}` }],
    },
    {
      label: `${wt('pf.fc')} · ${wt('pf.plan_end')} ${project.plan_end || '—'}`,
      href: `/schedule.php?pid=${id}`,
      main: [[project.fc, null, !!project.fc_bad]],
      subs: [{ t: project.fc_sub, bad: !!project.fc_bad }],
    },
    {
      label: wt('pf.mg.hours_plan'),
      href: `/speed.php?pid=${id}`,
      main: [[project.hours_txt]],
      subs: [
        { t: project.hours_src_txt },
        { t: project.co_h },
        { t: project.eff_txt, bad: !!project.eff_bad },
        { t: project.fc_hours_txt, bad: !!project.fc_hours_bad },
      ],
    },
    money && {
      label: wt('pf.mg.cost'),
      href: `/project.php?id=${id}#pnl`,
      main: [[money.cost]],
      chart: <CostBar project={project} cats={cats} />,
      subs: [
        { t: money.rate_warn, bad: true },
        { t: money.cost_sub },
        { t: money.co_cost },
        { t: money.cost_bud },
        { t: money.over && wt('pf.mg.over', { c: money.over }), bad: true },
        { t: money.per_t },
      ],
    },
    money && {
      label: wt('pf.mg.result'),
      href: `/project.php?id=${id}#pnl`,
      main: [[money.result, null, !!money.result_bad]],
      subs: [{ t: money.result_sub }],
    },
    nt && {
      label: wt(nt.money ? 'pf.mg.nt_appr' : 'pf.mg.nt'),
      href: `/project_reports.php?pid=${id}#nt`,
      main: [[nt.appr]],
      subs: [{ t: nt.sub }],
    },
    hind && {
      label: wt('pf.mg.hind'),
      href: `/project_reports.php?pid=${id}#hind`,
      main: [[wt('pf.open_n', { n: toNumber(hind.open) }), null, toNumber(hind.unnotified) > 0]],
      subs: [
        {
          t: wt(toNumber(hind.open) ? 'pf.mg.hind_sub' : 'pf.mg.hind_sub2', {
            d: shortNumber(toNumber(hind.days), 1),
            u: toNumber(hind.unnotified),
          }),
        },
      ],
    },
    {
      label: wt('pf.mg.quality'),
      href: `/ncr.php?pid=${id}`,
      main: [
        [toNumber(project.ncr), null, toNumber(project.ncr_late) > 0],
        ['NCR', null, false, true],
      ],
      subs: [
        {
          t: wt('pf.mg.q_sub', {
            r: toNumber(project.fail_n) ? `${project.fail_txt} (${project.fail_n})` : project.fail_txt,
            i: toNumber(project.insp_open),
          }),
        },
      ],
    },
    {
      label: wt('pf.mg.open'),
      href: `/meetings.php?pid=${id}#/aksiyonlar`,
      main: [
        [toNumber(project.tasks), null, toNumber(project.tasks_late) > 0],
        [wt('pf.tasks'), null, false, true],
      ],
      subs: [{ t: wt('pf.mg.open_sub', { l: toNumber(project.tasks_late), b: toNumber(project.buy_open) }) }],
    },
    {
      label: wt('pf.mg.crew'),
      href: `/project_setup.php?pid=${id}&step=manpower`,
      main: [
        [toNumber(project.crew_now)],
        ...(toNumber(project.crew_plan) ? [[`/ ${project.crew_plan}`, null, false, true] as const] : []),
      ],
      chart: <CrewBars project={project} />,
      subs: [{ t: wt('pf.mg.crew_sub') }],
    },
  ];
  // `!!` turns null and undefined into false, the only empty value that the return type has. The
  // label goes along to `openHref`, as the project's name does for the card's own link.
  return cells.map(cell => !!cell && { ...cell, onPress: () => openHref(cell.href, cell.label) });
}

/**
 * The panel is flush, so the top part brings its own padding while the grid reaches the edges.
 */
const styles = StyleSheet.create({
  top: { gap: 12, paddingHorizontal: 14, paddingVertical: 14 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 17, lineHeight: 21 },
  urgent: { color: W.red },
  chip: { alignSelf: 'center' },
  // To the panel's edges: two beside each other on small phones, too.
  cells: { marginBottom: 0, borderWidth: 0, borderTopWidth: 1, borderRadius: 0 },
});
