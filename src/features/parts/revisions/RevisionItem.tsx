import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText } from '@/core/written';
import { Sec } from '@/kit/Panel';
import { Tag } from '@/kit/Tag';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { PartRevItem, PartRevList } from './records';
import { claimText, doneText, kgChange, scrapText } from './words';

const KINDS: Record<string, [text: string, tone: string]> = {
  change: ['rv2.k_change', 'prog'],
  remove: ['rv2.k_remove', 'bad'],
  add: ['rv2.k_add', 'done'],
};

/** What a revision does to one part, and what that costs. */
export function RevisionItem({ item, rate }: { item: PartRevItem; rate: PartRevList['rate'] }) {
  const { unit_label, nachtrag_ref, applied_at, created_at, created_by, text, note, reset, disp_kg, delta } = item;
  const [kind, tone] = KINDS[item.kind] ?? [];
  const hours = toNumber(item.extra_hours);
  return (
    <Sec style={styles.item}>
      <View style={styles.head}>
        {kind && <Tag tone={tone} text={wt(kind)} />}
        <TrText style={WT.bodyB}>{unit_label}</TrText>
        {!!nachtrag_ref && <Tag tone="done" text={nachtrag_ref} />}
      </View>
      <TrText style={WT.note}>{dotted(fmtD(applied_at || created_at), created_by)}</TrText>
      {!!text && <TrText style={WT.body}>{text}</TrText>}
      {!!note && <TrText style={WT.text}>{note}</TrText>}
      <TrText style={WT.text}>
        <TrText style={styles.strong}>{wt('rv2.c_done')}: </TrText>
        {doneText(item)}
      </TrText>
      {reset.length > 0 && (
        <TrText style={WT.text}>{wt('rv2.reset', { s: reset.map(({ name }) => name).join(', ') })}</TrText>
      )}
      {toNumber(disp_kg) !== 0 && <TrText style={WT.text}>{wt('rv2.old_kg', { v: numberText(disp_kg) })}</TrText>}
      <TrText style={WT.note}>
        {dotted(
          `${wt('rv2.c_h')}: ${hours ? numberText(hours, 1) : '—'}`,
          `${wt('rv2.c_kg')}: ${kgChange(delta)} kg`,
          `${wt('rv2.c_claim')}: ${claimText(item, rate)}`,
          item.disposition === 'hurda' && scrapText(disp_kg),
        )}
      </TrText>
    </Sec>
  );
}

const styles = StyleSheet.create({
  item: { gap: 4 },
  head: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
  strong: { fontFamily: F.sb },
});
