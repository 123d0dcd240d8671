import { fmtD } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Link } from '@/kit/Link';
import { NoteBox } from '@/kit/notices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { openHref } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { Grades } from './Grades';
import type { RiskHost } from './host';
import type { Risk, RiskRegister } from './records';
import {
  categoryText,
  isRed,
  newRisk,
  ownerOptions,
  RISK_CATEGORIES,
  RISK_STATUSES,
  riskBody,
  riskForm,
} from './rules';

type Props = RiskHost & {
  /** Missing for a new one. */
  risk?: Risk;
  item?: RiskRegister['from_item'];
  onMeet: (risk: Risk) => void;
  onClose: () => void;
};

export function EditSheet({ pid, data: register, look, send, risk: opened, item, onMeet, onClose }: Props) {
  const { can } = register;
  const form = useRecordForm({
    name: item ? `risk ${pid} of ${item.id}` : `risk ${pid}`,
    isFilled: !!item,
    host: { data: register, look },
    opened,
    rows: ({ rows }) => rows,
    by: ({ created_by }) => created_by,
    formOf: (row, now) => (row ? riskForm(row) : newRisk(now, item?.text)),
    textOf: ({ title }) => title,
    check({ title }) {
      if (!title.trim()) throw new Error(wt('risk.title_req'));
    },
    create: values =>
      send('save', { ...riskBody(values), ...(item && { source: 'meeting', meeting_item_id: item.id }) }),
    change: (values, row) => send('save', riskBody(values, row)),
    // As in the list.
    decides: ({ status }, row) => status === 'closed' && row.status !== 'closed',
    onClose,
  });
  const { values, record: risk, edit, leave } = form;
  const note = newerNotes(form);

  async function remove({ id, title }: Risk) {
    const question = wt('risk.del_q', { t: title.slice(0, 80) });
    if (!(await confirm(wt('risk.del'), question, wt('common.delete'), true))) return;
    await form.remove(() => send('delete', { id }));
    forgetSheets<{ risk?: Risk }>(`risks ${pid}`, sheet => sheet.risk?.id === id);
  }

  const entered = risk && wt('risk.entered', { n: risk.created_by || '—', d: fmtD(risk.created_at?.slice(0, 10)) });
  const { link_label, link_href, tasks = [] } = risk ?? {};
  return (
    <Sheet
      visible
      title={wt(risk ? 'risk.edit' : 'risk.new')}
      sub={
        risk
          ? dotted(risk.no, wt(`risk.src_${risk.source}`), entered)
          : item
            ? wt('risk.from_meeting', { m: item.meeting })
            : ''
      }
      onClose={form.close}
      actions={[
        can && risk && { label: wt('common.delete'), kind: 'ghost', onPress: () => remove(risk) },
        can && risk && isRed(risk) && { label: wt('risk.meet_btn'), onPress: () => leave(() => onMeet(risk)) },
        can && { label: wt('common.save'), primary: true, onPress: form.store },
      ]}
    >
      <DraftText
        draft={form}
        name="title"
        multiline
        label={wt('risk.f_title')}
        placeholder={wt('risk.f_title_ph')}
        maxLength={200}
        editable={can}
      />
      <Select
        label={wt('risk.f_cat')}
        value={values.cat}
        options={RISK_CATEGORIES.map(code => [code, categoryText(code)])}
        disabled={!can}
        onChange={cat => edit({ cat })}
      />
      {note('cat', categoryText)}
      <Grades value={values} disabled={!can} onChange={edit} />
      {note('prob', grade => `${wt('risk.f_prob')}: ${grade}`)}
      {note('impact', grade => `${wt('risk.f_impact')}: ${grade}`)}
      <Select
        label={wt('risk.f_owner')}
        value={values.owner_id}
        options={ownerOptions(register, values.owner_id)}
        disabled={!can}
        onChange={owner_id => edit({ owner_id })}
      />
      {note('owner_id', id => ownerOptions(register, id).find(([owner]) => owner === id)?.[1] ?? '')}
      <Select
        label={wt('risk.f_status')}
        value={values.status}
        options={RISK_STATUSES.map(code => [code, wt(`risk.st_${code}`)])}
        disabled={!can}
        onChange={status => edit({ status })}
      />
      {note('status', status => wt(`risk.st_${status}`))}
      <DateField
        {...EVER}
        clear={can}
        disabled={!can}
        label={wt('risk.f_review')}
        value={values.review_on}
        onChange={review_on => edit({ review_on })}
      />
      {note('review_on', fmtD)}
      <DraftText
        draft={form}
        name="measure"
        multiline
        label={wt('risk.f_measure')}
        placeholder={wt('risk.f_measure_ph')}
        maxLength={4000}
        editable={can}
      />
      {!!link_label && (
        <TrText style={WT.body}>{link_href ? wt('risk.f_link') : `${wt('risk.f_link')}: ${link_label}`}</TrText>
      )}
      {!!link_label && !!link_href && (
        <Link
          onPress={() =>
            leave(() => {
              onClose();
              openHref(link_href);
            })
          }
        >
          {link_label}
        </Link>
      )}
      {tasks.length > 0 && (
        <>
          <TrText accessibilityRole="header" style={WT.h3}>
            {wt('risk.tasks')}
          </TrText>
          {tasks.map(task => (
            <TrText key={task.id} style={WT.note}>
              {dotted(`${task.no} ${task.title}`, task.who, fmtD(task.due), wt(`risk.task_${task.status}`))}
            </TrText>
          ))}
        </>
      )}
      {risk && isRed(risk) && <NoteBox>{wt('risk.meet_hint')}</NoteBox>}
    </Sheet>
  );
}
