import { StyleSheet } from 'react-native';
import { toNumber } from '@/core/figures';
import { upper } from '@/core/order';
import { serverText, wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { StorageEdit } from '../cards/StorageEdit';
import { usePart } from '../host';
import type { PartDetail } from '../records';
import { PART_LOC_CODES } from '../tables';

/** Where its pieces are, and where they are stored. */
export function LocationPanel() {
  const { data: detail } = usePart();
  const stored = detail.unit.storage || serverText('part.storage_none', 'girilmedi');
  return (
    <Panel
      title={serverText('part.loc', 'Konum')}
      lead={dotted(placesText(detail), `${serverText('part.storage', 'Yeri / alanı')}: ${stored}`)}
      bodyStyle={styles.body}
    >
      {detail.can_storage && <StorageEdit />}
      <TrText style={WT.note}>{wt('part.loc_h')}</TrText>
    </Panel>
  );
}

function placesText({ loc }: PartDetail): string {
  const countOf = (code: string) => toNumber(loc?.c?.[code]);
  const places = Object.entries(PART_LOC_CODES)
    .filter(([code]) => countOf(code))
    .map(([code, key]) => `${toNumber(loc?.n) > 1 ? `${countOf(code)} ` : ''}${wt(key)}`)
    .join(' · ');
  return upper(places.charAt(0)) + places.slice(1);
}

const styles = StyleSheet.create({ body: { gap: 12 } });
