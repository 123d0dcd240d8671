import { ScrollView, StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { OverviewContext } from '@/features/dashboard/model';
import { Chips } from '@/kit/Chips';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { RecentRow } from './RecentRow';
import { filterRecent, type RecentFilter, recentFilters } from './recentFilter';
import { Thumb } from './Thumb';

type Props = {
  context: OverviewContext;
  filter: RecentFilter;
  /** Missing where the view has set the filter: then there is nothing to choose. */
  onFilter?: (filter: RecentFilter) => void;
};

/** What was recorded in the last days, with its photos. */
export function Recent({ context: { overview }, filter, onFilter }: Props) {
  const { days, items, photos } = overview.recent ?? { items: [], photos: [] };
  const n = days || 14;
  const { track, hours, insp, buy } = overview.can;
  if (!items.length && !photos.length && !(track || hours || insp || buy)) return null;

  const filters = onFilter ? recentFilters(items) : [];
  const shown = filterRecent(items, filter);
  const isNarrowed = !!onFilter && items.length > 0;
  return (
    <Panel title={wt('ov.r.title')} lead={wt('ov.r.lead', { n })} bodyStyle={styles.body}>
      {onFilter && filters.length > 0 && (
        <Chips tight items={filters.map(each => [each, wt(`ov.r.f.${each}`)])} value={filter} onChange={onFilter} />
      )}
      {photos.length > 0 && (
        <ScrollView horizontal contentContainerStyle={styles.strip}>
          {photos.map(({ thumb, label, at, href }, i) => (
            <Thumb key={i} uri={thumb} w={104} h={78} label={label} onPress={() => openHref(href)}>
              <TrText numberOfLines={1} style={WT.cap}>
                {dotted(label, fmtDM(at))}
              </TrText>
            </Thumb>
          ))}
        </ScrollView>
      )}
      {shown.length > 0 ? (
        <View>
          {shown.map((item, i) => (
            <RecentRow key={i} item={item} today={overview.today} isFirst={i === 0} />
          ))}
        </View>
      ) : (
        // Photos are records, too.
        (isNarrowed || !photos.length) && (
          <TrText style={WT.note}>{wt(isNarrowed ? 'common.empty_filter' : 'ov.r.none', { n })}</TrText>
        )
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({ body: { gap: 12 }, strip: { gap: 8 } });
