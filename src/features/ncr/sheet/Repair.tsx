import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { FactLine } from '@/kit/Fact';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { TrText } from '@/ui/TrText';
import { ncrResponsibleOptions } from '../model/draft';
import type { StepProps } from './form';
import { RepairReport } from './RepairReport';
import { hasParts } from './rules';

type Props = StepProps & { onParts(): void; onSaveFix(isDone: boolean): unknown };

/** Who mends it, how and until when; then what was done. */
export function Repair({ record, draft, actions, canEdit, isAreaView, onParts, onSaveFix }: Props) {
  const { multi, task, users, responsible, due_on, corrective } = record;
  const { values, edit } = draft;
  const note = newerNotes(draft);
  return (
    <>
      {hasParts(record) && (
        <Row>
          <TrText style={WT.body}>{wt('ncr.tag_parts', { n: multi?.parts.length, d: multi?.checked_n ?? 0 })}</TrText>
          <Button sm title={wt('ncr.fl_parts')} onPress={onParts} />
        </Row>
      )}
      {canEdit ? (
        <>
          <Select
            label={wt('ncr.resp')}
            value={values.responsible}
            options={ncrResponsibleOptions(users, values.responsible)}
            onChange={name => edit({ responsible: String(name) })}
          />
          {note('responsible')}
          {task && <TrText style={WT.note}>{wt(`ncr.task_${task.done ? 'done' : 'open'}`, { who: task.who })}</TrText>}
          <DateField clear label={wt('ncr.due')} value={values.due_on} onChange={day => edit({ due_on: day })} />
          {note('due_on', fmtD)}
          {!multi && !isAreaView && (
            <DraftText label={wt('ncr.cost')} inputMode="decimal" placeholder="0" draft={draft} name="cost" />
          )}
          <DraftText multiline label={wt('ncr.f_corr')} draft={draft} name="corrective" />
        </>
      ) : (
        <>
          <FactLine label={wt('ncr.col.resp')} value={responsible} />
          <FactLine label={wt('ncr.due')} value={fmtD(due_on)} />
          <FactLine label={wt('ncr.corrective')} value={corrective} />
        </>
      )}
      <RepairReport record={record} draft={draft} actions={actions} onSave={onSaveFix} />
    </>
  );
}
