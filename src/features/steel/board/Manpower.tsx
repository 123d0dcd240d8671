import { useRef } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { num } from '@/core/numbers';
import { t } from '@/core/texts';
import { EmptyText } from '@/shell/kit/notices';
import { Panel } from '@/shell/kit/Panel';
import { W, WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { SteelBase } from '../model';
import { type CrewWeek, crewsOf, weeksAround } from './manpower';
import type { Curves } from './records';

type Props = { Cv: Curves; base: SteelBase | null };

/** Who worked in each week, against who was planned: the weeks scroll sideways beside the areas. */
export function Manpower({ Cv: { weeks = [], today_idx }, base }: Props) {
  const scroller = useRef<ScrollView>(null);
  const { fontScale } = useWindowDimensions();
  if (!base) return null;

  const title = t('HAFTALIK İŞÇİ — GERÇEK / PLAN');
  const crews = crewsOf(weeks, base);
  if (!crews.length) {
    return (
      <Panel title={title}>
        <EmptyText>{t('Henüz işçi kaydı ya da adam planı yok.')}</EmptyText>
      </Panel>
    );
  }

  const { now, from, to } = weeksAround(weeks.length, today_idx);
  const scale = Math.min(1.5, Math.max(1, fontScale));
  const width = CELL * scale;
  const height = { height: LINE * scale };
  const shade = (index: number) => from + index === now && styles.now;

  return (
    <Panel title={title} flush>
      <View style={styles.table}>
        <View style={[styles.areas, { width: AREA * scale }]}>
          <View style={[styles.line, styles.header, height]} />
          {crews.map(({ area }) => (
            <View key={area} style={[styles.line, styles.area, height]}>
              <TrText numberOfLines={2} style={WT.cond}>
                {area === 'imalat' ? t('İmalat (atölye)') : t('Montaj (şantiye)')}
              </TrText>
            </View>
          ))}
        </View>
        <ScrollView
          ref={scroller}
          horizontal
          // The weeks before the last one lie to the left, for whoever looks for them.
          onContentSizeChange={() => scroller.current?.scrollTo({ x: (now - from - 1) * width, animated: false })}
        >
          <View>
            <View style={[styles.line, styles.header, height]}>
              {weeks.slice(from, to).map(({ k, kw }, i) => (
                <View key={k} style={[styles.cell, { width }, shade(i)]}>
                  <TrText style={[WT.cond, from + i !== now && styles.otherWeek]}>{t('{n}. HAFTA', { n: kw })}</TrText>
                </View>
              ))}
            </View>
            {crews.map(crew => (
              <View key={crew.area} style={[styles.line, height]}>
                {crew.weeks.slice(from, to).map((week, i) => (
                  <View key={week.week.k} style={[styles.cell, { width }, shade(i)]}>
                    <Heads {...week} isComing={from + i > now} />
                  </View>
                ))}
              </View>
            ))}
          </View>
        </ScrollView>
      </View>
      <TrText style={[WT.r, styles.legend]}>
        {t(
          'Her hücre: o hafta gerçekten çalışan kişi / planlanan kişi. Kırmızı = plandan az, yeşil = plan karşılandı. Gelecek haftalarda yalnız plan. Plan: Proje kurulumu, Adam planı bölümünden.',
        )}
      </TrText>
    </Panel>
  );
}

function Heads({ actual, planned, isComing }: CrewWeek & { isComing: boolean }) {
  if (isComing ? !planned : !actual && !planned) return <TrText style={WT.r}>–</TrText>;
  if (isComing) return <TrText style={WT.r}>{t('plan {n}', { n: num(planned) })}</TrText>;
  const isShort = actual < planned;
  return (
    <View style={[styles.heads, { backgroundColor: isShort ? W.redBg : W.okBg }]}>
      <TrText style={WT.body}>
        <TrText style={{ fontFamily: F.b, color: isShort ? W.red : W.ok }}>{num(actual)}</TrText> / {num(planned)}
      </TrText>
    </View>
  );
}

const AREA = 112;
const CELL = 78;
const LINE = 46;

const styles = StyleSheet.create({
  table: { flexDirection: 'row' },
  areas: { borderRightWidth: 1, borderRightColor: W.ln2 },
  area: { alignItems: 'center', paddingLeft: 14, paddingRight: 6 },
  line: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: W.ln2 },
  header: { borderBottomWidth: 2, borderBottomColor: W.indT },
  cell: { alignItems: 'center', justifyContent: 'center' },
  legend: { paddingHorizontal: 16, paddingVertical: 12 },
  otherWeek: { color: W.mut },
  now: { backgroundColor: W.quiet },
  heads: { alignSelf: 'stretch', flex: 1, alignItems: 'center', justifyContent: 'center' },
});
