import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { monthName } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { ScrollTable } from '@/kit/ScrollTable';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { shortHours } from '../../day/dayForm';
import { hoursOr } from '../names';
import type { MonthsLine } from './lines';

type Props = { title: string; lead: string; months: readonly string[]; lines: readonly MonthsLine[] };

/** Hours by month, in the workshop, on site and in all. */
export function MonthsTable({ title, lead, months, lines }: Props) {
  const sums = (['shop', 'site'] as const).map(area => ({
    key: area,
    title: wt(`common.${area}`),
    width: 104,
    num: true,
    render: (line: MonthsLine) => (line[area] === undefined ? '' : <Figure line={line}>{hoursOr(line[area])}</Figure>),
  }));
  return (
    <Panel flush title={title} lead={lead}>
      <ScrollTable
        rows={lines}
        keyOf={({ key }) => key}
        columns={[
          { key: 'name', title: '', width: 132, render: line => <Name line={line} /> },
          // In view without scrolling.
          {
            key: 'total',
            title: wt('day.sum'),
            width: 92,
            num: true,
            render: ({ kind, total }) => (
              <TrText style={WT.bodyB}>{kind === 'person' ? shortHours(total) : hoursOr(total)}</TrText>
            ),
          },
          ...months.map(month => ({
            key: month,
            title: monthName(Number(month.slice(5)) - 1).slice(0, 3),
            width: 80,
            num: true,
            render: (line: MonthsLine) => <MonthCell line={line} month={month} />,
          })),
          ...sums,
        ]}
      />
    </Panel>
  );
}

const Name = ({ line: { name, trade, kind } }: { line: MonthsLine }) => (
  <View>
    <TrText style={kind === 'total' ? WT.bodyB : WT.text}>{name}</TrText>
    {!!trade && <TrText style={WT.cap}>{trade}</TrText>}
  </View>
);

const Figure = ({ line, children }: { line: MonthsLine; children: string }) => (
  <TrText style={line.kind === 'total' ? WT.bodyB : WT.text}>{children}</TrText>
);

function MonthCell({ line, month }: { line: MonthsLine; month: string }) {
  const { hours = 0, shop = 0, site = 0 } = line.months[month] ?? {};
  return (
    <>
      <Figure line={line}>{hoursOr(hours)}</Figure>
      {shop !== 0 && site !== 0 && (
        <TrText style={[WT.cap, { textAlign: 'right' }]}>
          {wt('day.sum_ss', { a: shortHours(shop), b: shortHours(site) })}
        </TrText>
      )}
    </>
  );
}
