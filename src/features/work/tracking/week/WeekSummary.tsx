import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { addDays, fmtD, fmtDM, mondayOf, today, weekText } from '@/core/dates';
import { sum } from '@/core/figures';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { Button } from '@/kit/Button';
import { W, WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import type { TrackingUnit } from '@/steel/units';
import { weekSummary } from '@/steel/weeks';
import { LARGE_LETTERS, useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { weekWindow } from './weekWindow';

type Props = {
  base: Pick<SteelBase, 'types'>;
  units: readonly TrackingUnit[];
  /** The Monday to begin with; empty for the usual weeks. */
  start: string;
  onStart: (monday: string) => void;
};

/** What was planned and done in three weeks. */
export function WeekSummary({ base: { types }, units, start: wanted, onStart }: Props) {
  const day = today();
  const { start, hasEarlier, hasLater } = useMemo(() => weekWindow(units, wanted, day), [units, wanted, day]);
  const { wk, plan, done, act, hours } = useMemo(() => weekSummary({ types }, units, start, 3), [types, units, start]);
  const [first, , last] = wk;
  const isLarge = useLetterScale() > LARGE_LETTERS;
  const isNow = (week: number) => wk[week]?.s === mondayOf(day);

  const counted = (some: readonly TrackingUnit[] = []) => {
    const kg = sum(some, unit => unit.kg);
    return { n: some.length, sub: kg > 0 ? `${numberText(kg / 1000, 1)} t` : '' };
  };
  const rows: { title: string; cell: (week: number) => Cell }[] = [
    { title: t('Bitmesi planlanan'), cell: week => counted(plan[week]) },
    {
      title: t('Biten'),
      cell(week) {
        const [due, ended] = [plan[week]?.length ?? 0, done[week]?.length ?? 0];
        const isPast = (wk[week]?.e ?? '') < day;
        return { ...counted(done[week]), mark: isPast && due ? (ended >= due ? 'ok' : 'lo') : undefined };
      },
    },
    { title: t('Üzerinde çalışılan'), cell: week => ({ n: act[week]?.length ?? 0 }) },
    { title: t('Plan saati'), cell: week => ({ n: hours[week] ?? 0, sub: t('saat') }) },
  ];

  return (
    <View style={styles.summary}>
      <View style={styles.line}>
        <Button title={t('Bugün')} onPress={() => onStart('')} />
        <Button
          icon="prev"
          a11y={t('Önceki 4 hafta')}
          disabled={!hasEarlier}
          onPress={() => onStart(addDays(start, -28))}
        />
        <Button
          icon="next"
          a11y={t('Sonraki 4 hafta')}
          disabled={!hasLater}
          onPress={() => onStart(addDays(start, 28))}
        />
        <View style={styles.range}>
          <TrText style={WT.bodyB}>{t('{a}.–{b}. hafta', { a: first?.kw ?? '', b: last?.kw ?? '' })}</TrText>
          <TrText style={WT.note}>{`${fmtDM(first?.s)} – ${fmtD(last?.e)}`}</TrText>
        </View>
      </View>
      <View style={styles.grid}>
        <View style={styles.row}>
          {!isLarge && <View style={styles.title} />}
          {wk.map(({ s, kw }, week) => (
            <View key={s} style={[styles.cell, isNow(week) && styles.now]}>
              <TrText style={WT.bodyB}>{weekText(kw)}</TrText>
              <TrText style={WT.cap}>{fmtDM(s)}</TrText>
              {isNow(week) && <TrText style={[WT.cond, styles.bad]}>{t('BUGÜN')}</TrText>}
            </View>
          ))}
        </View>
        {rows.map(({ title, cell }) => (
          <View key={title} style={[styles.row, styles.ruled]}>
            <TrText style={[WT.text, styles.title, isLarge && styles.ownLine]}>{title}</TrText>
            {wk.map(({ s }, week) => (
              <WeekCell key={s} {...cell(week)} isNow={isNow(week)} />
            ))}
          </View>
        ))}
      </View>
    </View>
  );
}

type Cell = { n: number; sub?: string; mark?: 'ok' | 'lo' };

function WeekCell({ n, sub, mark, isNow }: Cell & { isNow: boolean }) {
  return (
    <View style={[styles.cell, isNow && styles.now, mark && styles[mark]]}>
      <TrText style={n ? [WT.bodyB, mark === 'lo' && styles.bad] : [WT.body, styles.none]}>
        {n ? numberText(n) : '—'}
      </TrText>
      {n > 0 && !!sub && <TrText style={WT.cap}>{sub}</TrText>}
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { gap: 10, padding: 12 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  range: { flex: 1 },
  grid: { overflow: 'hidden', borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  row: { flexDirection: 'row', flexWrap: 'wrap' },
  ruled: { borderTopWidth: 1, borderTopColor: W.ln2 },
  title: { width: 92, alignSelf: 'center', paddingHorizontal: 6, paddingVertical: 6 },
  ownLine: { width: '100%', paddingBottom: 0 },
  cell: { flex: 1, minWidth: 0, paddingHorizontal: 6, paddingVertical: 6, borderLeftWidth: 1, borderLeftColor: W.ln2 },
  now: { backgroundColor: W.sel },
  ok: { backgroundColor: W.okBg },
  lo: { backgroundColor: W.redBg },
  bad: { color: W.red },
  none: { color: W.mut },
});
