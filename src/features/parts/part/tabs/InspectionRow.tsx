import { StyleSheet } from 'react-native';
import { fmtDT } from '@/core/dates';
import { photoUrl } from '@/core/server/site';
import { dotted, t } from '@/core/texts';
import { Tag } from '@/kit/Tag';
import { W, WT } from '@/kit/tables';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import { NcrTag } from '../composer/ReportRow';
import { usePart } from '../host';
import { Entry } from '../kit';
import type { PartInspection } from '../records';
import { nameIn, PART_FAILURE_TYPES, PART_INSP_STATES, PART_WORK_AREAS, stateIn } from '../tables';
import { assignedText, dueText } from './words';

const LOOKS = { passed: ['check', W.ok], failed: ['x', W.red] } as const;

export function InspectionRow({ inspection }: { inspection: PartInspection }) {
  const { pid, data: detail } = usePart();
  const { id, seq, status, area, instructions, due_on, created_at, done_at, done_by, photos } = inspection;
  const [icon, color] = LOOKS[status as keyof typeof LOOKS] ?? ['list', W.prog];
  const ncr = status === 'failed' && !inspection.field_report_id && detail.ncr[`insp:${id}`];
  const due = status === 'open' && dueText(inspection);
  const isOverdue = !!due_on && due_on.slice(0, 10) < detail.today;
  const result = resultOf(inspection);
  const photoOf = (file: string) =>
    photoUrl(`/api/inspections.php?a=photo&pid=${pid}&id=${id}&f=${encodeURIComponent(file)}`);
  return (
    <Entry
      icon={icon}
      color={color}
      who={status in LOOKS ? done_by : ''}
      at={fmtDT(done_at || created_at)}
      pills={
        <>
          <TrText style={WT.id}>{`D-${seq}`}</TrText>
          <Tag {...stateIn(PART_INSP_STATES, status)} />
          {!!area && <Tag text={nameIn(PART_WORK_AREAS, area)} />}
          {ncr && <NcrTag {...ncr} />}
        </>
      }
    >
      <TrText style={WT.note}>
        {assignedText(inspection)}
        {due && ' · '}
        {due && <TrText style={isOverdue && styles.overdue}>{due}</TrText>}
      </TrText>
      {!!instructions && <TrText style={WT.body}>{instructions}</TrText>}
      {!!result && <TrText style={WT.body}>{result}</TrText>}
      <Thumbs size={104} photos={photos.map(file => ({ uri: photoOf(file) }))} />
    </Entry>
  );
}

/** What was wrong, and what was written about the result. */
function resultOf({ status, failure_type: type, responsible: name, result_note }: PartInspection): string {
  const failure =
    status === 'failed' && dotted(nameIn(PART_FAILURE_TYPES, type), !!name && t('Sorumlu: {name}', { name }));
  return [failure, result_note].filter(Boolean).join(' — ');
}

const styles = StyleSheet.create({ overdue: { fontFamily: F.sb, color: W.red } });
