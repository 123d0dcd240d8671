import { fmtD } from '@/core/dates';
import { checkSeen, decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { keysOf } from '@/core/keys';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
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
  type RiskForm,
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
  const { can, rows } = register;
  const rowIn = (all: RiskRegister) => all.rows.find(({ id }) => id === opened?.id);
  // What a colleague has deleted stays in view until the sheet is closed.
  const risk = opened && (rowIn(register) ?? opened);
  const name = `risk ${pid} ${risk?.id ?? `new ${item?.id ?? ''}`}`;
  const draft = useDraft<RiskForm>(name, risk ? riskForm(risk) : newRisk(register, item?.text), {
    proposed: !risk,
  });
  const { values, isDirty, edit, drop, leave, save, saveOver } = draft;
  const createOnce = useCreateOnce<number, RiskRegister | undefined>(name, isDirty || !!item);
  const note = newerNotes(draft);

  async function store() {
    if (!values.title.trim()) throw new Error(wt('risk.title_req'));
    const origin = item ? { source: 'meeting', meeting_item_id: item.id } : {};
    const reply = risk
      ? await saveOver({
          look,
          read(now) {
            const row = rowIn(now);
            return row && riskForm(row);
          },
          async send(form, changes, now) {
            const row = rowIn(now);
            // Who closes it has read all of it, as in the list.
            if (changes.status === 'closed' && row && row.status !== 'closed') checkSeen(risk, row, keysOf(changes));
            return send('save', riskBody(form, row));
          },
        })
      : await save(() =>
          createOnce({
            known: rows.map(({ id }) => id),
            body: values,
            send: () => send('save', { ...riskBody(values), ...origin }),
            async find(isMine) {
              const now = await look();
              const own = now.rows.find(row => isMine(row.id, row.title));
              return own && { reply: now, amend: () => send('save', riskBody(values, own)) };
            },
          }),
        );
    if (reply) onClose();
  }

  async function remove({ id, title }: Risk) {
    const question = wt('risk.del_q', { t: title.slice(0, 80) });
    if (!(await confirm(wt('risk.del'), question, wt('common.delete'), true))) return;
    await decide({
      shown: register,
      look,
      find: rowIn,
      wanted: null,
      send: () => send('delete', { id }),
    });
    drop();
    onClose();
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
      onClose={() => leave(onClose)}
      actions={[
        can && risk && { label: wt('common.delete'), kind: 'ghost', onPress: () => remove(risk) },
        can && risk && isRed(risk) && { label: wt('risk.meet_btn'), onPress: () => leave(() => onMeet(risk)) },
        can && { label: wt('common.save'), primary: true, onPress: store },
      ]}
    >
      <DraftText
        draft={draft}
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
        draft={draft}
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
