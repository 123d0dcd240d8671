import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { serverText } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { LongRows } from '@/kit/LongRows';
import { Panel } from '@/kit/Panel';
import { PressRow } from '@/kit/PressRow';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { partHref } from '@/shell/links/partHref';
import { TrText } from '@/ui/TrText';
import { usePart } from '../host';
import type { PartUnit } from '../records';

/** The positions of an assembly. */
export function MembersPanel() {
  const { pid, data: detail } = usePart();
  const { members, member_count } = detail.unit;
  if (!members.length) return null;
  return (
    <Panel flush title={t('Gruptaki pozlar')} lead={t('{n} poz', { n: toNumber(member_count) || members.length })}>
      <View style={[styles.row, styles.header]}>
        <TrText style={[WT.h3, styles.number]}>{serverText('part.c_pos', 'Poz')}</TrText>
        <TrText style={[WT.h3, styles.name]}>{serverText('part.c_name', 'Ad')}</TrText>
        <TrText style={[WT.h3, styles.count]}>{serverText('part.f_qty', 'Adet')}</TrText>
      </View>
      <LongRows
        rows={mainFirst(detail.unit)}
        draw={({ id, pos_no, profile, qty }) => (
          <PressRow key={id} onPress={() => openHref(partHref(pid, `pos:${id}`))} style={styles.row}>
            <TrText style={[WT.id, styles.number]}>{pos_no}</TrText>
            <TrText numberOfLines={1} style={[WT.text, styles.name]}>
              {profile}
            </TrText>
            <TrText style={[WT.text, styles.count]}>{numberText(toNumber(qty) || 1)}</TrText>
          </PressRow>
        )}
      />
    </Panel>
  );
}

/** The position that gave the assembly its name, then the heaviest. */
export function mainFirst({ label, members }: Pick<PartUnit, 'label' | 'members'>) {
  const isMain = ({ pos_no }: (typeof members)[0]) => String(pos_no) === String(label);
  return [...members].sort(
    (a, b) => Number(isMain(b)) - Number(isMain(a)) || toNumber(b.weight_total_kg) - toNumber(a.weight_total_kg),
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48 },
  header: { minHeight: 34, paddingHorizontal: 16 },
  number: { width: 90 },
  name: { flex: 1 },
  count: { width: 56, textAlign: 'right' },
});
