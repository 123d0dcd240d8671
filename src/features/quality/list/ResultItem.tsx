import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Link } from '@/kit/Link';
import { Row } from '@/kit/Row';
import { W, WT } from '@/kit/tables';
import { WIcon } from '@/kit/WIcon';
import { TrText } from '@/ui/TrText';
import { answerOf, itemText } from '../model/items';
import type { InspectionItem } from '../records';

type Props = { item: InspectionItem; onNcr?: (key: string) => void; onHse: (id: number) => void };

/** An item of the checklist as it was answered. */
export function ResultItem({ item, onNcr, onHse }: Props) {
  const { note, owner_name, due_on, photos, ncr, hse_id } = item;
  const about = dotted(
    note,
    owner_name && `${wt('in.owner')}: ${owner_name}`,
    fmtD(due_on),
    photos.length > 0 && wt('in.n_photo', { n: photos.length }),
  );
  return (
    <View style={styles.item}>
      <View style={styles.texts}>
        <TrText style={WT.body}>{itemText(item)}</TrText>
        {!!about && <TrText style={WT.note}>{about}</TrText>}
        {(!!ncr || !!hse_id) && (
          <Row>
            {!!ncr && onNcr && <Link onPress={() => onNcr(ncr)}>NCR</Link>}
            {!!hse_id && <Link onPress={() => onHse(hse_id)}>{wt('in.hse_rec')}</Link>}
          </Row>
        )}
      </View>
      <Answer item={item} />
    </View>
  );
}

function Answer({ item }: { item: InspectionItem }) {
  const answer = answerOf(item);
  if (answer === 'na' || !answer) return <TrText style={[WT.bodyB, styles.quiet]}>{answer ? wt('in.na') : '—'}</TrText>;
  return (
    <View accessible role="img" aria-label={wt(`in.${answer}`)}>
      <WIcon name={answer === 'ok' ? 'check' : 'x'} color={answer === 'ok' ? W.ok : W.red} />
    </View>
  );
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', gap: 12, paddingVertical: 8, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  texts: { flex: 1, gap: 2 },
  quiet: { color: W.mut },
});
