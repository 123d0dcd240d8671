import { StyleSheet, View } from 'react-native';
import { fmtD, fmtDM } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { shortHours } from '../../day/dayForm';
import type { ManualHourEntry } from '../records';

export const upTo = (date: string | null | undefined) => wt('day.m_upto', { d: fmtD(date) });

function periodOf({ kind, as_of, from, to, kw, yr, mon, sun }: ManualHourEntry): string {
  if (kind === 'total') return upTo(as_of);
  if (kind === 'range') return `${fmtD(from)} – ${fmtD(to)}`;
  return `${wt('day.kw')} ${kw} / ${yr}  ${fmtDM(mon)} – ${fmtDM(sun)}`;
}

const KINDS = { total: 'day.m_total_s', range: 'day.m_range', week: 'day.m_week' };

function StateTag({ state, why }: ManualHourEntry) {
  if (state === 'used') return <Tag tone="done" text={wt('day.m_used')} />;
  const reason = dotted(wt('day.m_replaced'), wt(`day.m_why_${why || 'newer'}`));
  return <Tag tone="mut" text={state === 'replaced' ? reason : wt('day.m_out')} />;
}

type Props = {
  entry: ManualHourEntry;
  /** Missing for whoever may only read. */
  edit?: false | (() => unknown);
  remove: () => unknown;
};

export function ManualRow({ entry, edit, remove }: Props) {
  const { kind, area, hours, note, updated_by, created_by, updated_at } = entry;
  const place = wt(area === 'shop' || area === 'site' ? `common.${area}` : 'day.area_both');
  const changed = updated_at && wt('day.m_upd', { d: fmtD(updated_at) });
  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <View style={styles.texts}>
          <TrText style={WT.text}>
            <TrText style={WT.bodyB}>{wt(KINDS[kind] ?? KINDS.week)}</TrText>
            {` · ${dotted(periodOf(entry), place)}`}
          </TrText>
          <StateTag {...entry} />
          <TrText style={WT.cap}>{dotted(note, updated_by || created_by, changed)}</TrText>
        </View>
        <TrText style={WT.bodyB}>{`${shortHours(toNumber(hours))} ${wt('day.h')}`}</TrText>
      </View>
      {edit && (
        <View style={styles.buttons}>
          <Button icon="edit" a11y={wt('common.edit')} onPress={edit} />
          <Button icon="trash" a11y={wt('common.delete')} onPress={remove} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, paddingHorizontal: 16, paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  line: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, gap: 4 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
});
