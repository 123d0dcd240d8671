import { StyleSheet } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import type { DiaryWeekEntry, WeekChoice } from './records';
import { weekLabel } from './rules';

type Props = {
  /** The latest first. */
  weeks: readonly DiaryWeekEntry[];
  shown: WeekChoice;
  onChange: (week: WeekChoice) => void;
};

export function WeekNav({ weeks, shown, onChange }: Props) {
  const place = weeks.findIndex(({ yr, kw }) => yr === shown.yr && kw === shown.kw);

  function go(next: number) {
    const week = weeks[next];
    if (week && next !== place) onChange({ yr: week.yr, kw: week.kw });
  }

  return (
    <Row style={styles.row}>
      <Button
        icon="prev"
        a11y={wt('dy.prev_week')}
        disabled={place >= weeks.length - 1}
        onPress={() => go(place + 1)}
      />
      <Select
        style={styles.choice}
        placeholder={wt('dy.week')}
        value={place}
        options={weeks.map((week, i) => [i, weekLabel(week)])}
        onChange={go}
      />
      <Button icon="next" a11y={wt('dy.next_week')} disabled={place <= 0} onPress={() => go(place - 1)} />
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { flexWrap: 'nowrap', marginBottom: 12 },
  choice: { flex: 1 },
});
