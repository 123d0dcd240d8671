import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { money, numberText, percentText } from '@/core/written';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { causeName } from '../model/names';
import type { NcrFilter, NcrListItem, NcrListReply } from '../records';
import { Bar } from './Bar';
import { failureRate, ncrStatistics } from './figures';

type Props = {
  pid: number;
  list: NcrListReply;
  items: NcrListItem[];
  project: NcrFilter['proj'];
};

/** How many there are, what they cost, and where they come from. */
export const Stats = memo(function Stats({ pid, list, items, project }: Props) {
  const { all, open, cost, causes, origins, people } = useMemo(() => ncrStatistics(items), [items]);
  const chosen = project || pid;
  const rate = failureRate(list.insp_rate, chosen ? [chosen] : list.projects.map(({ id }) => id));
  const mostCauses = Math.max(...causes.map(({ count }) => count));
  return (
    <Panel
      title={`${wt('ncr.sum')}: ${wt('ncr.sum_open', { n: numberText(open) })}`}
      lead={wt('ncr.sum_total', { n: numberText(all), c: money(cost) })}
      bodyStyle={styles.body}
    >
      <Heading text="ncr.insp_rate" />
      <TrText style={WT.body}>
        <TrText style={[WT.h1, rate.failed > 0 && styles.bad]}>
          {rate.percent === null ? '—' : percentText(rate.percent)}
        </TrText>
        {rate.percent !== null && `  ${numberText(rate.failed)} / ${numberText(rate.all)}`}
      </TrText>
      <TrText style={WT.cap}>{wt('ncr.insp_rate_h')}</TrText>

      {all > 0 && (
        <>
          <Heading text="ncr.by_cause" />
          {causes.map(({ cause, count, cost }) => (
            <Bar
              key={cause}
              label={cause === '-' ? wt('ncr.rc.none') : causeName(cause)}
              value={count}
              max={mostCauses}
              extra={cost ? money(cost) : ''}
            />
          ))}
          <Heading text="ncr.by_src" />
          {origins.map(({ origin, count }) => (
            <Bar key={origin} label={wt(`ncr.src.${origin}`)} value={count} max={all} />
          ))}
        </>
      )}
      {open > 0 && (
        <>
          <Heading text="ncr.by_resp" />
          {people.map(([name, count]) => (
            <Bar key={name} label={name || wt('ncr.no_resp')} value={count} max={people[0]?.[1]} />
          ))}
        </>
      )}
    </Panel>
  );
});

const Heading = ({ text }: { text: string }) => (
  <TrText accessibilityRole="header" style={[WT.h3, styles.heading]}>
    {wt(text)}
  </TrText>
);

const styles = StyleSheet.create({
  body: { gap: 6 },
  heading: { marginTop: 8 },
  bad: { color: W.red },
});
