import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted, shortened } from '@/core/texts';
import { TickBox } from '@/kit/TickBox';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { PunchItem } from './records';
import { defectText, doneText, tradeText } from './rules';
import { State } from './State';

export type PunchRowDeeds = {
  /** Shows an item, or asks what was done to finish it. */
  onOpen: (item: PunchItem, isDone?: boolean) => void;
  onReopen: (item: PunchItem) => Promise<unknown>;
};

type Props = PunchRowDeeds & {
  item: PunchItem;
  /** The rows have a column for boxes; this one may have none. */
  hasBoxes: boolean;
  canTick: boolean;
};

/** Of thousands, only those that a reply or a press has changed are drawn again: the deeds stay the same. */
export const PunchRow = memo(function PunchRow({ item, hasBoxes, canTick, onOpen, onReopen }: Props) {
  const { no, src, descr, done, done_note, legacy, n_photos } = item;
  const isDefect = src === 'part';
  const isClosed = isDefect && !!done;
  const about = dotted(
    isDefect && defectText(item),
    toNumber(n_photos) > 0 && wt('rpk.ph_n', { n: n_photos }),
    legacy && wt('rpk.legacy'),
  );
  return (
    <View style={styles.row}>
      {hasBoxes && (
        <View style={styles.boxes}>
          {(canTick || isClosed) && (
            <TickBox
              isOn={!!done}
              label={wt(isClosed ? 'rpk.st_done' : isDefect ? 'rpk.def_close' : 'rpk.done_btn')}
              hint={`${no} ${descr}`}
              onPress={isClosed ? undefined : () => (done ? onReopen(item) : onOpen(item, !isDefect))}
            />
          )}
        </View>
      )}
      <Pressable
        role="button"
        onPress={() => onOpen(item)}
        style={({ pressed }) => [styles.item, !hasBoxes && styles.alone, pressed && styles.pressed]}
      >
        <View style={styles.head}>
          <TrText style={WT.id}>{no}</TrText>
          <State item={item} />
        </View>
        <TrText numberOfLines={2} style={[WT.body, done && styles.done]}>
          {descr}
        </TrText>
        {!!about && (
          <TrText style={WT.note}>
            {isDefect && <TrText style={styles.strong}>{wt('rpk.src_part')} · </TrText>}
            {about}
          </TrText>
        )}
        {!!done && <TrText style={WT.note}>{dotted(doneText(item), shortened(done_note, 120))}</TrText>}
        <WhereAndWhen item={item} />
      </Pressable>
    </View>
  );
});

function WhereAndWhen({ item }: Pick<Props, 'item'>) {
  const { location, unit_label, trade, responsible, deadline, late, cat } = item;
  const where = dotted(location, unit_label, tradeText(trade), responsible);
  const due = fmtD(deadline);
  if (!where && !due && !cat) return null;
  return (
    <TrText style={WT.note}>
      {where}
      {!!where && (!!due || !!cat) && ' · '}
      {!!due && <TrText style={late && styles.late}>{due}</TrText>}
      {/* The letter stands on no line of its own. */}
      {!!due && !!cat && '\u00a0·\u00a0'}
      {!!cat && <TrText style={[styles.cat, cat === 'A' && styles.urgent]}>{cat}</TrText>}
    </TrText>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: W.ln2 },
  boxes: { width: 48 },
  item: { flex: 1, gap: 2, paddingVertical: 10, paddingRight: 12 },
  alone: { paddingLeft: 12 },
  pressed: { backgroundColor: W.press },
  // The state stands here, so that the text below has the whole width.
  head: { flexDirection: 'row', justifyContent: 'space-between', gap: 8 },
  done: { color: W.mut },
  strong: { fontFamily: F.sb },
  late: { fontFamily: F.sb, color: W.red },
  cat: { fontFamily: F.b, color: W.ink },
  urgent: { color: W.red },
});
