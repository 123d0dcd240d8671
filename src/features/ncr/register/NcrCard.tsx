import { memo } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useToday } from '@/core/useToday';
import { money } from '@/core/written';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { useBusyPress } from '@/ui/useBusyPress';
import { causeName, daysLate, defectName, isOpen, originName, projectName } from '../model/names';
import type { NcrListItem } from '../records';

const TONES = { open: undefined, in_fix: 'prog', verified: 'done', closed: 'mut', void: 'mut' };

type Props = {
  item: NcrListItem;
  /** Among those of all projects. */
  hasProject: boolean;
  onOpen(item: NcrListItem): unknown;
  onPin(item: NcrListItem): unknown;
};

/** A non-conformance in the register. */
export const NcrCard = memo(function NcrCard({ item, hasProject, onOpen, onPin }: Props) {
  const { code, status, late, late_note, fix_at, pinned, label, descr, created_at, created_by, photos } = item;
  const { dtype, root_cause, responsible, due_on, cost } = item;
  const { isBusy, press } = useBusyPress(() => onOpen(item));
  const { fontScale } = useWindowDimensions();
  const today = useToday();
  return (
    <View style={styles.card}>
      <Pressable
        role="button"
        aria-busy={isBusy}
        onPress={press}
        style={({ pressed }) => [styles.content, (pressed || isBusy) && styles.pressed]}
      >
        <Row style={[styles.head, { paddingRight: PIN * fontScale }]}>
          <TrText style={WT.id}>{code}</TrText>
          {hasProject && <TrText style={WT.note}>{projectName(item)}</TrText>}
          <Tag text={wt(`ncr.st.${status}`)} tone={late ? 'late' : TONES[status]} />
          {isOpen(item) && !!fix_at && <Tag text={wt('ncr.fix_wait')} tone="prog" />}
        </Row>
        <TrText numberOfLines={5} style={WT.body}>
          <TrText style={WT.bodyB}>{label || wt('ncr.no_part')}</TrText> {descr}
        </TrText>
        <TrText style={WT.cap}>
          {dotted(
            originName(item),
            fmtD(created_at) + (late_note ? ` (${late_note})` : ''),
            created_by,
            !!photos && `${wt('ncr.photos')} ${photos}`,
          )}
        </TrText>
        <View style={styles.facts}>
          <TrText style={WT.text}>
            {defectName(dtype)} ·{' '}
            <TrText style={!root_cause && styles.none}>{root_cause ? causeName(root_cause) : wt('ncr.rc.none')}</TrText>
          </TrText>
          <TrText style={WT.text}>{responsible || '—'}</TrText>
          {!!due_on && (
            <TrText style={[WT.text, late && styles.late]}>
              {dotted(fmtD(due_on), late && wt('ncr.days_late', { n: daysLate(due_on, today) }))}
            </TrText>
          )}
          {toNumber(cost) !== 0 && <TrText style={WT.text}>{money(cost)}</TrText>}
        </View>
      </Pressable>
      <View style={styles.pin}>
        <Button
          sm
          icon="pin"
          kind={pinned ? 'chosen' : undefined}
          title={wt(pinned ? 'ncr.pinned' : 'ncr.pin_s')}
          a11y={`${wt(pinned ? 'ncr.unpin' : 'ncr.pin')}: ${code}`}
          onPress={() => onPin(item)}
        />
      </View>
    </View>
  );
});

/** The width of the pin button: it stands at the end of the first line, outside of what a press opens. */
const PIN = 110;

const styles = StyleSheet.create({
  card: { borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl, backgroundColor: W.pan, overflow: 'hidden' },
  content: { gap: 6, padding: 12 },
  pressed: { backgroundColor: W.press },
  head: { minHeight: 30 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 2 },
  none: { fontStyle: 'italic', color: W.mut },
  late: { fontFamily: F.b, color: W.red },
  pin: { position: 'absolute', top: 10, right: 10 },
});
