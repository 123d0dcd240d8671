import { StyleSheet, View } from 'react-native';
import { fmtDM } from '@/core/dates';
import { isSet } from '@/core/figures';
import { upper } from '@/core/order';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import type { WeekItem } from '@/features/dashboard/records';
import { PressRow } from '@/kit/PressRow';
import { ProgBar } from '@/kit/ProgBar';
import { WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { useMayOpen } from '@/shell/nav/useMayOpen';
import { TrText } from '@/ui/TrText';

type Props = {
  item: WeekItem;
  /** The progress of a part that fills its bar. */
  cap: number;
  today: string;
  isFirst: boolean;
};

export function WeekRow({ item, cap, today, isFirst }: Props) {
  const { label, date, pct, done, href } = item;
  const sub = subOf(item);
  const mayOpen = useMayOpen();
  const isBehind = !done && !!date && date < today;
  return (
    <PressRow
      role="link"
      disabled={!href || !mayOpen(href)}
      isFirst={isFirst}
      onPress={() => openHref(href)}
      style={styles.row}
    >
      <View style={styles.texts}>
        <TrText style={WT.bodyB}>
          <TrText style={styles.kind}>{upper(kindOf(item))}</TrText>
          {'  '}
          {label || '—'}
        </TrText>
        {!!sub && (
          <TrText numberOfLines={1} style={WT.note}>
            {sub}
          </TrText>
        )}
      </View>
      <TrText style={[WT.note, styles.date]}>{fmtDM(date)}</TrText>
      {isSet(pct) ? (
        <ProgBar width={74} pct={pct} cap={item.kind === 'sch' ? 100 : cap} text={percentText(pct)} behind={isBehind} />
      ) : (
        <View style={styles.noBar} />
      )}
    </PressRow>
  );
}

function kindOf({ kind, ms }: WeekItem) {
  if (kind === 'stage') return wt('ov.w.stage');
  if (kind === 'sch') return ms ? wt('ov.w.ms') : wt('ov.w.sch');
  return wt('ov.w.part');
}

function subOf({ kind, n, kg, descr }: WeekItem) {
  if (kind === 'stage') return wt('ov.w.parts_n', { n, kg: numberText(kg) });
  return dotted(descr, kind !== 'sch' && isSet(kg) && `${numberText(kg)} kg`);
}

const styles = StyleSheet.create({
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 0,
    paddingVertical: 7,
  },
  texts: { flex: 1 },
  kind: WT.cap,
  date: { minWidth: 40, textAlign: 'right' },
  noBar: { width: 74 },
});
