import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { today, weekKey, weekText } from '@/core/dates';
import { dotted, t } from '@/core/texts';
import { numberText } from '@/core/written';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { letterScale, useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import type { StagePlan } from './plan';

/** How many people the stages need in each week. The weeks scroll sideways, and this one comes first. */
export function WeeklyCrews({ plan }: { plan: StagePlan }) {
  const { dated, weeks, dayHours, weekDays } = plan;
  const scroller = useRef<ScrollView>(null);
  const width = WEEK * useLetterScale();
  const now = weekKey(today());
  const passed = weeks.filter(({ week }) => week < now).length;
  const peak = Math.max(1, ...weeks.map(({ workers }) => workers));
  return (
    <Panel
      title={t('Haftalık İşçi İhtiyacı')}
      lead={t(
        'Aşamanın norm saati süresine bölünerek haftada kaç işçi gerektiği bulunur. Aynı haftaya düşen aşamalar toplanır. Bu bir PLAN — gerçekleşen saatler Zaman Kaydı’ndan gelir.',
      )}
      flush
    >
      {weeks.length ? (
        <>
          <ScrollView
            ref={scroller}
            horizontal
            onContentSizeChange={() => scroller.current?.scrollTo({ x: (passed - 1) * width, animated: false })}
          >
            {weeks.map(({ week, workers, hours, stages }) => (
              <View
                key={week}
                accessible
                aria-label={dotted(
                  week,
                  `${numberText(workers, 1)} ${t('kişi')}`,
                  `${numberText(hours)} ${t('sa (plan)')}`,
                  stages.join(', '),
                )}
                style={[styles.week, { width }, week === now && styles.now]}
              >
                <View style={styles.column}>
                  <TrText style={WT.bodyB}>{numberText(workers, 1)}</TrText>
                  <View style={[styles.bar, { height: Math.max(3, (workers / peak) * TALLEST) }]} />
                </View>
                <TrText style={WT.cond}>{weekText(week.slice(5))}</TrText>
                <TrText style={WT.cap}>
                  {numberText(hours)} {t('sa (plan)')}
                </TrText>
                <TrText style={[WT.cap, styles.stages]}>{stages.join(', ')}</TrText>
              </View>
            ))}
          </ScrollView>
          <TrText style={[WT.note, styles.note]}>
            {t('haftalık işçi saati: {a} sa ({b} sa × {c} gün) · tepe {d} kişi', {
              a: numberText(dayHours * weekDays, 1),
              b: numberText(dayHours, 1),
              c: weekDays,
              d: numberText(peak, 1),
            })}
          </TrText>
        </>
      ) : (
        <EmptyText>
          {dated.length
            ? t('Tarihli aşamalar için planlanmış saat yok.')
            : t('Tarihli aşama olmadan işçi ihtiyacı hesaplanamaz.')}
        </EmptyText>
      )}
    </Panel>
  );
}

const WEEK = 72;
const TALLEST = 100;

const styles = StyleSheet.create({
  week: { alignItems: 'center', paddingVertical: 8 },
  now: { backgroundColor: W.quiet },
  column: { height: TALLEST + 24 * letterScale(), alignItems: 'center', justifyContent: 'flex-end', marginBottom: 4 },
  bar: { width: 22, borderRadius: 2, backgroundColor: W.indT },
  stages: { textAlign: 'center' },
  note: { paddingHorizontal: 16, paddingVertical: 12, borderTopWidth: 1, borderTopColor: W.ln2 },
});
