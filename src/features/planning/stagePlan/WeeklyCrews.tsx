import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { today, weekKey } from '@/core/dates';
import { f0, f1 } from '@/core/figures';
import { dotted, t } from '@/core/texts';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import { letterScale, useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import type { StagePlan } from './plan';

/** How many people the stages need in each week. The weeks scroll sideways, and this one comes first. */
export function WeeklyCrews({ plan }: { plan: StagePlan }) {
  const { weeks, dayHours, weekDays } = plan;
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
                  `${f1(workers)} ${t('kişi')}`,
                  `${f0(hours)} ${t('sa (plan)')}`,
                  stages.join(', '),
                )}
                style={[styles.week, { width }, week === now && styles.now]}
              >
                <View style={styles.column}>
                  <TrText style={WT.bodyB}>{f1(workers)}</TrText>
                  <View style={[styles.bar, { height: Math.max(3, (workers / peak) * TALLEST) }]} />
                </View>
                <TrText style={WT.cond}>{t('{n}. hafta', { n: Number(week.slice(5)) })}</TrText>
                <TrText style={WT.cap}>
                  {f0(hours)} {t('sa (plan)')}
                </TrText>
                <TrText style={[WT.cap, styles.stages]}>{stages.join(', ')}</TrText>
              </View>
            ))}
          </ScrollView>
          <TrText style={[WT.note, styles.note]}>
            {t('haftalık işçi saati: {a} sa ({b} sa × {c} gün) · tepe {d} kişi', {
              a: f1(dayHours * weekDays),
              b: f1(dayHours),
              c: weekDays,
              d: f1(peak),
            })}
          </TrText>
        </>
      ) : (
        <EmptyText>{t('Tarihli aşama olmadan işçi ihtiyacı hesaplanamaz.')}</EmptyText>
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
