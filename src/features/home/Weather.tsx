import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { AlertBox } from '@/kit/notices';
import { W, WT } from '@/kit/tables';
import { Icon, type IconName } from '@/ui/Icon';
import { TrText } from '@/ui/TrText';
import { F, face } from '@/ui/theme';
import { BlockCard } from './BlockCard';
import { type DailyForecast, forecastFor, isTooWindyForCranes, type Sky, skyOf } from './forecast';
import type { SiteWeather } from './records';

/** Today and tomorrow at the site. Another place or day needs another block: a late answer must not show in it. */
export function Weather({ w: { loc, tag } }: { w: SiteWeather }) {
  const { data: daily, loading } = useData(() => forecastFor(loc));
  return (
    <BlockCard quiet icon="cloud" title={wt('hm.weather')}>
      <TrText numberOfLines={1} style={WT.note}>
        {tag}
      </TrText>
      {daily ? (
        <>
          <View style={styles.days}>
            <Day title={wt('hm.wx_today')} daily={daily} day={0} />
            <Day title={wt('hm.wx_tomorrow')} daily={daily} day={1} />
          </View>
          {isTooWindyForCranes(daily) && <AlertBox style={styles.crane}>{wt('hm.wx_crane')}</AlertBox>}
        </>
      ) : (
        <TrText style={[WT.text, styles.nothing]}>{loading ? wt('hm.wx_loading') : wt('hm.wx_none')}</TrText>
      )}
    </BlockCard>
  );
}

const ICONS: Record<Sky, IconName> = {
  storm: 'cloud-lightning',
  snow: 'cloud-snow',
  rain: 'cloud-rain',
  fog: 'align-center',
  cloud: 'cloud',
  clear: 'sun',
};

function Day({ title, daily, day }: { title: string; daily: DailyForecast; day: number }) {
  const sky = skyOf(daily.weather_code[day] ?? 0);
  const rain = daily.precipitation_probability_max?.[day] ?? 0;
  const wind = Math.round(daily.wind_speed_10m_max[day] ?? 0);
  return (
    <View style={styles.day}>
      <TrText style={WT.h3}>{title}</TrText>
      <View style={styles.head}>
        <TrText style={styles.degrees}>{Math.round(daily.temperature_2m_max[day] ?? 0)}°</TrText>
        <Icon name={ICONS[sky]} size={24} color={W.mut} />
      </View>
      <TrText style={WT.note}>
        {[wt(`hm.wx_${sky}`), wt('hm.wx_rain_p', { p: rain }), wt('hm.wx_wind', { w: wind })].join(' · ')}
      </TrText>
    </View>
  );
}

const styles = StyleSheet.create({
  days: { flexDirection: 'row', gap: 8, marginTop: 8 },
  day: {
    flex: 1,
    gap: 2,
    padding: 12,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.quiet,
  },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  degrees: face(F.cb, 30, 34, W.ink, true),
  crane: { marginTop: 8 },
  nothing: { marginTop: 8, color: W.mut },
});
