import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { Panel, Sec } from '@/kit/Panel';
import { ScrollTable } from '@/kit/ScrollTable';
import { W, WT } from '@/kit/tables';
import { BarsChart } from '@/shared/charts/native';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { CapacityRow, Capacity as Data, PortfolioData } from './records';

/** Whether there are enough people for the coming weeks, and who is planned twice. */
export const Capacity = memo(function Capacity({ data: { cap } }: { data: PortfolioData }) {
  const { weeks, no_plan, double } = cap;
  const people = peopleIn(cap);
  const total = people('total');
  return (
    <Panel flush title={wt('pf.mg.cap')} lead={wt('pf.mg.cap_h')}>
      <Sec last style={styles.need}>
        <BarsChart
          o={{
            labels: weeks.map(({ kw }) => String(kw)),
            xTitle: wt('pf.kw'),
            int: true,
            height: 210,
            values: true,
            series: [
              { name: wt('pf.mg.cap_pool'), kind: 'plan', values: weeks.map(() => total) },
              {
                name: wt('pf.mg.cap_need'),
                color: W.indT,
                values: weeks.map(({ need }) => toNumber(need)),
                colors: weeks.map(({ need, short }) => (toNumber(need) > total || short ? W.red : W.indT)),
              },
            ],
          }}
        />
        <TrText style={WT.text}>
          {wt('pf.mg.cap_pool_l', {
            t: total,
            s: people('shop'),
            b: people('site'),
            u: people('unassigned'),
            f: people('free'),
          })}
        </TrText>
        <TrText style={WT.note}>{wt('pf.mg.cap_read')}</TrText>
        {!!no_plan && <TrText style={WT.note}>{wt('pf.mg.cap_noplan', { list: no_plan })}</TrText>}
      </Sec>
      <Weeks cap={cap} />
      <Sec last title={`${wt('pf.mg.double')} (${double.length})`}>
        <TrText style={WT.note}>{wt(double.length ? 'pf.mg.double_h' : 'pf.mg.double_none')}</TrText>
        {double.map(({ name, projects, weeks }, i) => (
          <View key={i} style={styles.person}>
            <TrText style={WT.text}>
              <TrText style={WT.bodyB}>{name}</TrText>
              {`  ${projects.map(({ label, area }) => label + (area ? ` (${areaText(area)})` : '')).join(' + ')}`}
            </TrText>
            <TrText style={[WT.note, styles.weeks]}>{wt('pf.mg.weeks_kw', { l: weeks.join(', ') })}</TrText>
          </View>
        ))}
      </Sec>
    </Panel>
  );
});

/** How many people there are, by where they work. */
const peopleIn =
  ({ pool }: Data) =>
  (place: keyof Data['pool']) =>
    toNumber(pool?.[place]);

const areaText = (area: string) => wt(area === 'site' ? 'pf.site' : 'pf.shop');

function Weeks({ cap }: { cap: Data }) {
  const people = peopleIn(cap);
  const figure = (value: unknown, isBad?: unknown) => (
    <TrText style={[WT.text, styles.figure, !!isBad && styles.bad]}>{String(value ?? '—')}</TrText>
  );
  const inTeam = (area: 'shop' | 'site') => `${wt(`pf.${area}`)}\n${wt('pf.mg.cap_in_team', { n: people(area) })}`;
  return (
    <ScrollTable<CapacityRow>
      rows={cap.weeks}
      keyOf={({ kw }) => kw}
      columns={[
        {
          key: 'kw',
          title: wt('pf.mg.cap_week'),
          width: 100,
          render: ({ kw, mon }) => (
            <TrText style={WT.text}>
              {wt('pf.mg.weeks_kw', { l: kw })} <TrText style={WT.note}>{fmtDM(mon)}</TrText>
            </TrText>
          ),
        },
        { key: 'shop', num: true, title: inTeam('shop'), width: 96, render: row => figure(row.shop, row.shop_short) },
        { key: 'site', num: true, title: inTeam('site'), width: 92, render: row => figure(row.site, row.site_short) },
        {
          key: 'need',
          num: true,
          title: wt('pf.mg.cap_need'),
          width: 76,
          render: ({ need }) => <TrText style={[WT.bodyB, styles.figure]}>{toNumber(need)}</TrText>,
        },
        {
          key: 'flex',
          num: true,
          title: `${wt('pf.mg.cap_flex')}\n${wt('pf.mg.cap_flex_n', { n: people('unassigned') + people('free') })}`,
          width: 84,
          render: ({ from_flex, short }) => figure(toNumber(from_flex) ? `+${from_flex}` : '—', short),
        },
        {
          key: 'gap',
          num: true,
          title: `${wt('pf.mg.cap_gap')}\n${wt('pf.mg.cap_of', { n: people('total') })}`,
          width: 84,
          render: ({ gap }) => figure(gap, toNumber(gap) < 0),
        },
      ]}
    />
  );
}

const styles = StyleSheet.create({
  need: { gap: 6 },
  figure: { textAlign: 'right' },
  bad: { fontFamily: F.b, color: W.red },
  person: { marginTop: 8 },
  weeks: { color: W.red },
});
