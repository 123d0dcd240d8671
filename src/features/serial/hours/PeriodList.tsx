import { StyleSheet, View } from 'react-native';
import { monthShort } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { shortNumber } from '@/core/written';
import { EmptyList } from '@/kit/EmptyList';
import { FirstRows } from '@/kit/FirstRows';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { quantities } from '../base/quantities';
import type { Named } from '../base/records';
import { Strong } from '../base/Strong';
import { weekName } from '../base/weeks';
import { difference } from './difference';
import { totalOf, typeName, type Work, type WorkByPeriod } from './targets';

type Props = {
  work: WorkByPeriod;
  types: Named[];
  /** The types of work to show. */
  shown: string[];
  isWeekly: boolean;
};

/** Every week or month in which something was made or booked, the newest first. */
export function PeriodList({ work, types, shown, isWeekly }: Props) {
  if (!work.size) {
    return (
      <Panel>
        <EmptyList none={wt('p5.ser.nodata')} noMatch={null} done={null} />
      </Panel>
    );
  }
  return (
    <Panel bodyStyle={{ paddingVertical: 4 }}>
      <FirstRows
        rows={[...work.keys()].sort().reverse()}
        draw={(key, place) => {
          const total = totalOf(work, [key], shown);
          return (
            <View key={key} style={[styles.period, place > 0 && styles.next]}>
              <View style={styles.head}>
                <TrText style={[WT.bodyB, styles.name]}>{isWeekly ? weekName(key) : monthShort(key)}</TrText>
                <Difference {...total} />
              </View>
              {shown.map(type => {
                const done = work.get(key)?.get(type);
                const isShown = done && (done.hours || done.target);
                return isShown ? <TypeLine key={type} name={typeName(types, type)} work={done} /> : null;
              })}
              <TrText style={WT.cap}>
                {`${wt('p5.buy.total')}: ${wt('p5.ser.target')} `}
                <Strong>{shortNumber(total.target, 1)}</Strong>
                {` · ${wt('p5.ser.real')} `}
                <Strong>{shortNumber(total.hours, 1)}</Strong>
              </TrText>
            </View>
          );
        }}
      />
    </Panel>
  );
}

function TypeLine({ name, work: { hours, target, made } }: { name: string; work: Work }) {
  const quantity = made.length ? quantities(made) : '—';
  return (
    <TrText style={WT.note}>
      {`${name}: ${wt('p5.ser.target')} ${target ? shortNumber(target, 1) : '—'} (${quantity}) · `}
      {`${wt('p5.ser.real')} ${shortNumber(hours, 1)} · ${wt('p5.ser.diff')} `}
      {target ? <Difference hours={hours} target={target} /> : '—'}
    </TrText>
  );
}

function Difference(work: Pick<Work, 'hours' | 'target'>) {
  const { text, color } = difference(work);
  return <Strong color={color}>{text}</Strong>;
}

const styles = StyleSheet.create({
  period: { gap: 3, paddingVertical: 10 },
  next: { borderTopWidth: 1, borderTopColor: W.ln2 },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: 8 },
  name: { flex: 1 },
});
