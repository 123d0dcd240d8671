import { Pressable, StyleSheet } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { DiaryDay } from './records';
import { degreesText, finishedKg, kgText, noonOf, shortDay, weekSums } from './rules';

type Props = { days: readonly DiaryDay[]; onDay: (date: string) => void };

/** The listed days of the week, each in a line. */
export function WeekSummary({ days, onDay }: Props) {
  const { kg, hind, photos } = weekSums(days);
  return (
    <Panel flush title={wt('dy.sum_h')} lead={wt('dy.sum_hint')}>
      {days.map(day => {
        const noon = noonOf(day);
        const finished = finishedKg(day);
        return (
          <Pressable
            key={day.date}
            role="button"
            onPress={() => onDay(day.date)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          >
            <TrText style={WT.bodyB}>
              {`${shortDay(day)}  `}
              <TrText style={WT.note}>{noon ? dotted(wt(`dy.wx.${noon.s}`), degreesText(noon.c)) : '—'}</TrText>
            </TrText>
            <TrText style={WT.note}>
              {`${wt('dy.c_pers')}: ${toNumber(day.n) || '—'} · ${wt('dy.c_fin')}: ${finished ? kgText(finished) : '—'} · `}
              <TrText
                style={day.hind.length > 0 && styles.bad}
              >{`${wt('dy.c_hind')}: ${day.hind.length || '—'}`}</TrText>
              {` · ${wt('dy.c_photo')}: ${day.photos.length || '—'}`}
            </TrText>
          </Pressable>
        );
      })}
      <TrText style={[WT.text, styles.sum]}>
        <TrText style={WT.bodyB}>{wt('dy.week')}: </TrText>
        {dotted(
          `${wt('dy.c_fin')} ${kgText(kg)}`,
          `${wt('dy.c_hind')} ${hind || '—'}`,
          `${wt('dy.c_photo')} ${photos || '—'}`,
        )}
      </TrText>
    </Panel>
  );
}

const styles = StyleSheet.create({
  row: { gap: 2, paddingHorizontal: 16, paddingVertical: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  pressed: { backgroundColor: W.press },
  bad: { color: W.red },
  sum: { padding: 16 },
});
