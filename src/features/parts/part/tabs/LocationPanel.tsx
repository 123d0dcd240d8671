import { StyleSheet } from 'react-native';
import { n0 } from '@/core/figures';
import { upper } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { Panel } from '@/shell/kit/Panel';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { StorageEdit } from '../cards/StorageEdit';
import type { PartDetail } from '../records';
import { PART_LOC_CODES } from '../tables';
import { partText, usePart } from '../view';
import { dotted } from './words';

/** Where its pieces are, and where they are stored. */
export function LocationPanel() {
  const { D } = usePart();
  const stored = D.unit.storage || partText('part.storage_none', 'girilmedi');
  return (
    <Panel
      title={partText('part.loc', 'Konum')}
      lead={dotted(placesText(D.loc), `${partText('part.storage', 'Yeri / alanı')}: ${stored}`)}
      bodyStyle={styles.body}
    >
      {D.can_storage && <StorageEdit />}
      <TrText style={WT.r}>{wt('part.loc_h')}</TrText>
    </Panel>
  );
}

function placesText({ c, n }: PartDetail['loc']): string {
  const places = Object.entries(PART_LOC_CODES)
    .filter(([code]) => n0(c?.[code]))
    .map(([code, key]) => `${n0(n) > 1 ? `${n0(c?.[code])} ` : ''}${wt(key)}`)
    .join(' · ');
  return upper(places.charAt(0)) + places.slice(1);
}

const styles = StyleSheet.create({ body: { gap: 12 } });
