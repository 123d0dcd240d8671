import { attempt } from '@/core/attempt';
import { fmtD } from '@/core/dates';
import { say } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Check } from '@/kit/Check';
import { Row } from '@/kit/Row';
import { Tag } from '@/kit/Tag';
import { daysLate, defectName, originName, projectName } from '../model/names';
import type { NcrPieceProps } from '../pieces';
import type { NcrRecord } from '../records';
import { hasParts } from './rules';

export const titleOf = ({ code, label }: NcrRecord) => dotted(code, label || wt('ncr.no_part'));

/** Where it comes from, and whose it is. */
export function whereFrom(record: NcrRecord) {
  const { created_at, late_note, created_by, responsible } = record;
  return dotted(
    projectName(record),
    originName(record),
    fmtD(created_at) + (late_note ? ` (${late_note})` : ''),
    created_by,
    responsible && `${wt('ncr.col.resp')}: ${responsible}`,
  );
}

export function Tags({ record }: { record: NcrRecord }) {
  const { multi, dtype, late, due_on } = record;
  const cause = `${wt('ncr.f_cause_s')}: ${wt(`ncr.cat_${multi?.category || 'internal'}`)}`;
  return (
    <Row>
      <Tag text={dotted(cause, multi?.cause_name)} />
      <Tag text={defectName(dtype)} />
      {hasParts(record) && (
        <Tag tone="prog" text={wt('ncr.tag_parts', { n: multi?.parts.length, d: multi?.checked_n ?? 0 })} />
      )}
      {late && <Tag tone="bad" text={wt('ncr.days_late', { n: daysLate(due_on) })} />}
    </Row>
  );
}

/** Whether the customer reads of it in the weekly report. */
export function ReportFlag({ record, actions }: NcrPieceProps) {
  const isOn = !!(record.multi ?? record).in_report;

  async function change(next: boolean) {
    await actions.change('extra_save', { in_report: next ? 1 : 0 });
    await say(wt(next ? 'ncr.rep_on' : 'ncr.rep_off', { c: record.code }));
  }

  return <Check label={wt('ncr.c_rep_l')} value={isOn} onChange={next => attempt(change(next))} />;
}
