import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { Link } from '@/kit/Link';
import { Row } from '@/kit/Row';
import { CONTROL, W, WT } from '@/kit/tables';
import { openHref } from '@/shell/links/openHref';
import { partHref } from '@/shell/links/partHref';
import { TrText } from '@/ui/TrText';
import type { Inspection } from '../records';
import { CardTags } from './CardTags';
import { numberOf, placeOf, subjectOf } from './names';
import { type Selection, toggle, useIsSelected } from './selection';
import type { CardDeeds } from './useInspections';

type Props = {
  inspection: Inspection;
  today: string;
  /** Stands within its project, for somebody who follows the work of others. */
  isManaged: boolean;
  selection: Selection;
  /** If it failed, it may be inspected once more. */
  canRepeat: boolean;
  deeds: CardDeeds;
};

export const InspectionCard = memo(function InspectionCard(props: Props) {
  const { inspection, today, isManaged, selection, canRepeat, deeds } = props;
  const { id, status, is_area, can_do, can_manage, done_at, due_on } = inspection;
  const isOpen = status === 'open';
  const isDone = status === 'passed' || status === 'failed';
  const isSelected = useIsSelected(selection, id);
  const no = numberOf(inspection);
  return (
    <View style={isManaged ? styles.row : styles.card}>
      <View style={styles.top}>
        {isOpen && !is_area && (can_do || can_manage) ? (
          <Check label={no} value={isSelected} onChange={() => toggle(selection, id)} />
        ) : (
          <TrText style={WT.id}>{no}</TrText>
        )}
        <TrText style={WT.note}>{fmtD((isManaged && done_at) || due_on) || '—'}</TrText>
      </View>
      <Title inspection={inspection} isLink={isManaged && !is_area} />
      <TrText style={WT.note}>{captionOf(inspection, isManaged)}</TrText>
      <View style={styles.foot}>
        <CardTags inspection={inspection} today={today} isManaged={isManaged} />
        <Row>
          {isOpen && can_do && (
            <Button title={wt('in.do')} onPress={() => deeds.openSheet({ sheet: 'do', inspection })} />
          )}
          {isDone && (
            <Button title={wt('in.report')} onPress={() => deeds.openSheet({ sheet: 'report', inspection })} />
          )}
          {isOpen && can_manage && (
            <Button
              title={wt('in.qx_manage')}
              onPress={() => deeds.openSheet({ sheet: 'manage', inspections: [inspection] })}
            />
          )}
          {status === 'failed' && !is_area && canRepeat && (
            <Button title={wt('in.qx_reinspect')} onPress={() => deeds.repeat(inspection)} />
          )}
        </Row>
      </View>
    </View>
  );
});

function Title({ inspection, isLink }: { inspection: Inspection; isLink: boolean }) {
  const { stage_name, stage_point, sample, project_id, target_kind, target_id } = inspection;
  const subject = subjectOf(inspection);
  const more = dotted(
    stage_name,
    !!stage_name && stage_point === 'H' && wt('in.qx_pt.H'),
    !!sample && wt('in.smp_chip'),
  );
  const openPart = () => openHref(partHref(project_id ?? 0, `${target_kind}:${target_id}`));
  return (
    <View style={styles.title}>
      {isLink ? <Link onPress={openPart}>{subject}</Link> : <TrText style={WT.bodyB}>{subject}</TrText>}
      {!!more && <TrText style={[WT.text, styles.more]}>{more}</TrText>}
    </View>
  );
}

function captionOf(inspection: Inspection, isManaged: boolean): string {
  const { is_area, area, assigned_by, assigned_to_name, lot, reinspect_of } = inspection;
  const by = wt('in.by', { a: assigned_by || '?', b: assigned_to_name || '?' });
  return dotted(
    ...(isManaged ? [!is_area && wt(`common.${area}`), by] : [placeOf(inspection), assigned_to_name]),
    !!lot && wt('in.qx_lot_no', { l: lot }),
    !!reinspect_of && wt('in.qx_is_reinsp'),
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 4,
    paddingHorizontal: 14,
    paddingBottom: 10,
    borderWidth: 1,
    borderColor: W.ln,
    borderRadius: W.r.ctl,
    backgroundColor: W.pan,
  },
  row: { gap: 4, paddingHorizontal: 14, paddingBottom: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  // As high as the box that some have.
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    minHeight: CONTROL,
    marginBottom: -4,
  },
  title: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
  more: { flexGrow: 1, flexShrink: 1, flexBasis: 180 },
  // Beside each other where there is room.
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    marginTop: 4,
  },
});
