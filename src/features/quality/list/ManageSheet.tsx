import { useState } from 'react';
import { confirm, say } from '@/core/dialogs';
import { groupedBy } from '@/core/groupedBy';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { PeopleField } from '@/kit/PeopleField';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { type InspectionsHost, inspectionPath } from '../host';
import type { Inspection, InspectionList } from '../records';
import { inspectorsIn, shortList } from './names';
import { type Outcome, useMany } from './useMany';

const OPERATIONS = ['reassign', 'due', 'cancel'] as const;

type Operation = (typeof OPERATIONS)[number];

type Props = { host: InspectionsHost; inspections: Inspection[]; operation?: Operation };

type Reply = Partial<InspectionList> & { n: number; skipped?: number | null };

/** Gives open inspections to somebody else, moves their date or cancels them. */
export function ManageSheet({ host, inspections: opened, operation: asked = 'reassign' }: Props) {
  const { data: list, isMine, closeSheet } = host;
  const { rows, deal } = useMany(host, opened);
  const [first, ...others] = rows;
  const isMany = opened.length > 1;
  const ids = opened.map(({ id }) => id);
  const { values, edit, save, leave } = useDraft(
    `inspections managed ${ids}`,
    {
      operation: asked,
      assigned_to: first?.assigned_to || list.inspectors[0]?.id || 0,
      due_on: (!isMany && first?.due_on) || '',
      reason: '',
    },
    { proposed: ['assigned_to'] },
  );
  const [operation, setOperation] = useState(values.operation);

  /** Several begin with an empty date, though they may have dates: given to somebody else, each keeps its own. */
  const dateOf = ({ due_on }: Inspection) => values.due_on || (isMany && operation === 'reassign' && due_on) || '';

  function outcomeOf(inspection: Inspection): Outcome {
    const due_on = dateOf(inspection);
    // Whatever the server makes of an empty date.
    if (operation === 'reassign') return { assigned_to: values.assigned_to, ...(due_on && { due_on }) };
    return operation === 'due' ? { due_on } : { status: 'cancelled', result_note: values.reason.trim() };
  }

  async function send(left: readonly Inspection[]) {
    const total = { n: 0, skipped: 0 };
    let latest: Partial<InspectionList> = {};
    for (const [due_on, those] of groupedBy(left, dateOf)) {
      const { assigned_to, reason } = values;
      const body = { ids: those.map(({ id }) => id), op: operation, assigned_to, due_on, reason, mine: isMine };
      const { n, skipped, ...rest } = await api<Reply>(inspectionPath(host, 'manage'), body);
      total.n += n;
      total.skipped += skipped ?? 0;
      latest = rest;
    }
    return { ...latest, ...total };
  }

  async function store() {
    const losesDates = operation === 'due' && !values.due_on && isMany && rows.some(({ due_on }) => due_on);
    const title = t('Terminler silinsin mi?');
    if (losesDates && !(await confirm(title, shortList(rows, 6), t('Terminleri sil'), true))) return;
    // Should it wait, it is still this one.
    edit({ operation });
    const reply = await save(() => deal(outcomeOf, send));
    if (!reply) return;
    const { n, skipped = 0, ...latest } = reply;
    host.deselect(ids);
    host.merge(latest);
    closeSheet();
    say(dotted(wt('in.qx_managed', { n }), skipped > 0 && wt('in.qx_skipped', { n: skipped })));
  }

  return (
    <Sheet
      visible
      title={
        others.length || !first ? wt('in.qx_manage_n', { n: rows.length }) : wt('in.qx_manage_one', { n: first.seq })
      }
      sub={shortList(rows, 6)}
      onClose={() => leave(closeSheet)}
      actions={[{ label: wt('common.save') || wt('in.save'), primary: true, disabled: !rows.length, onPress: store }]}
    >
      <SegTabs
        full
        options={OPERATIONS.map(each => [each, wt(`in.qx_${each}`)] as const)}
        value={operation}
        onChange={setOperation}
      />
      {operation === 'reassign' && (
        <PeopleField
          one
          label={wt('in.inspector')}
          people={inspectorsIn(list)}
          value={[values.assigned_to]}
          nameOf={() => first?.assigned_to_name ?? undefined}
          onChange={([assigned_to]) => edit({ assigned_to })}
        />
      )}
      {operation !== 'cancel' && (
        <DateField
          clear
          label={wt('in.due')}
          min={list.today}
          value={values.due_on}
          onChange={due_on => edit({ due_on })}
        />
      )}
      <TextField
        multiline
        label={wt('in.qx_reason')}
        placeholder={wt('in.qx_reason_ph')}
        maxLength={300}
        value={values.reason}
        onChangeText={reason => edit({ reason })}
      />
    </Sheet>
  );
}
