import { StyleSheet } from 'react-native';
import { fmtD } from '@/core/dates';
import { sum } from '@/core/figures';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { usePart } from '../host';
import { ListRow, Told } from '../kit';
import { stepNames, workDays } from './workDays';

const hoursText = (hours: number) => t('{h} saat', { h: numberText(hours, 1) });

/** Who has worked on the part in an area, day by day. */
export function WorkPanel({ title, area }: { title: string; area: 'shop' | 'site' }) {
  const { data: detail } = usePart();
  const days = workDays(detail.work.filter(entry => entry.area === area));
  const namesOf = stepNames(detail.steps);
  if (!days.length) {
    return (
      <Told n={0}>
        <Panel title={title}>
          <TrText style={WT.note}>{t('Bu parça için henüz günlük kayıt yok.')}</TrText>
        </Panel>
      </Told>
    );
  }
  const people = new Set(days.flatMap(day => [...day.people.keys()]));
  return (
    <Panel flush title={title}>
      <TrText style={[WT.note, styles.total]}>
        <TrText style={WT.h1}>{hoursText(sum(days, ({ hours }) => hours))}</TrText>
        {'  '}
        {dotted(t('{n} kişi', { n: people.size }), t('{n} gün', { n: days.length }))}
      </TrText>
      <LongRows
        rows={days}
        draw={({ date, hours, people, steps }) => (
          <ListRow
            key={date}
            id={fmtD(date)}
            sub={[dotted(...[...people].map(([name, own]) => `${name} ${hoursText(own)}`)), namesOf(steps)]
              .filter(Boolean)
              .join(' — ')}
            right={<TrText style={WT.bodyB}>{hoursText(hours)}</TrText>}
          />
        )}
      />
    </Panel>
  );
}

const styles = StyleSheet.create({ total: { paddingHorizontal: 16, paddingVertical: 10 } });
