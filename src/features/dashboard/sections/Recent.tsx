import { ScrollView, StyleSheet, View } from 'react-native';
import { dm } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import type { OverviewContext } from '@/features/dashboard/model';
import { Chips } from '@/shell/kit/Chips';
import { Panel } from '@/shell/kit/Panel';
import { WT } from '@/shell/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { RecentRow } from './RecentRow';
import { filterRecent, type RecentFilter, recentFilters } from './recentFilter';
import { Thumb } from './Thumb';

type Props = {
  V: OverviewContext;
  rf: RecentFilter;
  /** Missing where the view has set the filter: then there is nothing to choose. */
  setRf?: (filter: RecentFilter) => void;
};

/** What was recorded in the last days, with its photos. */
export function Recent({ V: { D }, rf, setRf }: Props) {
  const { days, items, photos } = D.recent ?? { items: [], photos: [] };
  const n = days || 14;
  const { track, hours, insp, buy } = D.can;
  if (!items.length && !photos.length && !(track || hours || insp || buy)) return null;

  const filters = setRf ? recentFilters(items) : [];
  const shown = filterRecent(items, rf);
  return (
    <Panel title={wt('ov.r.title')} lead={wt('ov.r.lead', { n })} bodyStyle={styles.body}>
      {setRf && filters.length > 0 && (
        <Chips tight items={filters.map(filter => [filter, wt(`ov.r.f.${filter}`)])} value={rf} onChange={setRf} />
      )}
      {photos.length > 0 && (
        <ScrollView horizontal contentContainerStyle={styles.strip}>
          {photos.map(({ thumb, label, at, href }, i) => (
            <Thumb key={i} uri={thumb} w={104} h={78} label={label} onPress={() => openHref(href)}>
              <TrText numberOfLines={1} style={WT.cap}>
                {[label, dm(at)].filter(Boolean).join(' · ')}
              </TrText>
            </Thumb>
          ))}
        </ScrollView>
      )}
      {shown.length > 0 ? (
        <View>
          {shown.map((item, i) => (
            <RecentRow key={i} item={item} today={D.today} isFirst={i === 0} />
          ))}
        </View>
      ) : (
        <TrText style={WT.r}>{rf === 'all' ? wt('ov.r.none', { n }) : wt('common.empty_filter')}</TrText>
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 12 }, strip: { gap: 8 } });
