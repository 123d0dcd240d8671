import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { ListRow } from '../part/kit';
import type { PartRevision } from './records';
import { extraHoursText, kgText } from './words';

type Props = { revision: PartRevision; onPress: () => void; first: boolean };

/** A revision, what it sums up to, and the change orders that claim it. */
export function RevisionRow({ revision, onPress, first }: Props) {
  const { rev_label, description, rev_date, client_ref, items, totals } = revision;
  const claims = [...new Set(items.map(item => item.nachtrag_ref))].filter(ref => !!ref);
  const sums = dotted(
    wt('rv2.n_items', { n: items.length }),
    kgText(totals?.kg_delta),
    toNumber(totals?.hours) !== 0 && extraHoursText(totals?.hours),
  );
  return (
    <ListRow
      first={first}
      onPress={onPress}
      sub={
        <>
          <TrText style={WT.body}>
            <TrText style={styles.label}>{rev_label}</TrText>
            {!!description && ` · ${description}`}
          </TrText>
          <TrText style={WT.note}>{dotted(fmtD(rev_date), client_ref)}</TrText>
          <TrText style={WT.note}>{sums}</TrText>
          {claims.length > 0 && (
            <View style={styles.claims}>
              {claims.map(ref => (
                <Tag key={ref} tone="done" text={ref ?? ''} />
              ))}
            </View>
          )}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  label: { fontFamily: F.b },
  claims: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
});
