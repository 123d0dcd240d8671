import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { SeriesBoot } from './records';

/** Where the series is made, and what the user is to it. */
export function SeriesHead({ boot }: { boot: SeriesBoot }) {
  const { sp, view, can_request, me } = boot;
  const standing = view === 'pub' && !can_request ? 'pub_ro' : view;
  return (
    <View style={styles.head}>
      <TrText style={WT.note}>{wt(`p5.ser.who.${standing}`, { r: wt(`p5.role.${me?.role || 'vw'}`) })}</TrText>
      <View style={styles.tags}>
        <TrText style={WT.cond}>{dotted(sp.code, sp.location_name)}</TrText>
        {sp.status === 'closed' && <Tag tone="soon" text={wt('p5.ser.closed')} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { gap: 8, paddingBottom: 12 },
  tags: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
