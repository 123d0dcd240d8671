import { useRef } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { weekText } from '@/core/dates';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import type { Curves } from '@/features/dashboard/records';
import { EmptyText } from '@/kit/notices';
import { Panel } from '@/kit/Panel';
import { W, WT } from '@/kit/tables';
import type { SteelBase } from '@/steel/model';
import { useLetterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { crewsOf, type People, verdict, weeksAround } from './crews';

type Props = { curves: Curves; base: SteelBase | null };

/** Who worked in each week, against who was planned: the weeks scroll sideways beside the areas. */
export function Manpower({ curves, base }: Props) {
  const scroller = useRef<ScrollView>(null);
  const scale = useLetterScale();
  if (!base) return null;

  const title = t('HAFTALIK İŞÇİ — GERÇEK / PLAN');
  const { areas, weeks } = crewsOf(curves.weeks, base);
  if (!areas.length) {
    return (
      <Panel title={title}>
        <EmptyText>{t('Henüz işçi kaydı ya da adam planı yok.')}</EmptyText>
      </Panel>
    );
  }

  const { now, from, to } = weeksAround(weeks);
  const width = WEEK * scale;
  const line = [styles.line, { height: LINE * scale }];
  /** Last week and this one come first; the earlier ones lie to the left. */
  const showNow = () => scroller.current?.scrollTo({ x: Math.max(0, now - from - 1) * width, animated: false });

  return (
    <Panel title={title} flush>
      <View style={styles.table}>
        <View style={[styles.areas, { width: AREA * scale }]}>
          <View style={[line, styles.head]} />
          {areas.map(area => (
            <View key={area} style={[line, styles.area]}>
              <TrText numberOfLines={2} style={WT.cond}>
                {area === 'imalat' ? t('İmalat (atölye)') : t('Montaj (şantiye)')}
              </TrText>
            </View>
          ))}
        </View>
        <ScrollView ref={scroller} horizontal onContentSizeChange={showNow}>
          {weeks.slice(from, to).map((week, i) => (
            <View key={week.k} style={[{ width }, from + i === now && styles.now]}>
              <View style={[line, styles.head, styles.cell]}>
                <TrText style={[WT.cond, from + i !== now && styles.otherWeek]}>{weekText(week.kw)}</TrText>
              </View>
              {areas.map(area => (
                <Heads key={area} people={week[area]} isComing={from + i > now} style={[line, styles.cell]} />
              ))}
            </View>
          ))}
        </ScrollView>
      </View>
      <TrText style={[WT.note, styles.legend]}>
        {t(
          'Her hücre: o hafta gerçekten çalışan kişi / planlanan kişi. Kırmızı = plandan az, yeşil = plan karşılandı. Gelecek haftalarda yalnız plan. Plan: Proje kurulumu, Adam planı bölümünden.',
        )}
      </TrText>
    </Panel>
  );
}

type HeadsProps = { people: People; isComing: boolean; style: StyleProp<ViewStyle> };

function Heads({ people, isComing, style }: HeadsProps) {
  const kind = verdict(people, isComing);
  const planned = numberText(people.planned);
  if (kind === 'none' || kind === 'plan') {
    return (
      <View style={style}>
        <TrText style={WT.note}>{kind === 'plan' ? t('plan {n}', { n: planned }) : '—'}</TrText>
      </View>
    );
  }
  const { backgroundColor, color } = LOOKS[kind];
  return (
    <View style={[style, { backgroundColor }]}>
      <TrText style={WT.body}>
        <TrText style={{ fontFamily: F.b, color }}>{numberText(people.actual)}</TrText> / {planned}
      </TrText>
    </View>
  );
}

const LOOKS = {
  short: { backgroundColor: W.redBg, color: W.red },
  met: { backgroundColor: W.okBg, color: W.ok },
};

const AREA = 112;
const WEEK = 78;
const LINE = 46;

const styles = StyleSheet.create({
  table: { flexDirection: 'row' },
  areas: { borderRightWidth: 1, borderRightColor: W.ln2 },
  line: { justifyContent: 'center', borderBottomWidth: 1, borderBottomColor: W.ln2 },
  head: { borderBottomWidth: 2, borderBottomColor: W.indT },
  area: { paddingLeft: 14, paddingRight: 6 },
  cell: { alignItems: 'center' },
  now: { backgroundColor: W.quiet },
  otherWeek: { color: W.mut },
  legend: { paddingHorizontal: 16, paddingVertical: 12 },
});
