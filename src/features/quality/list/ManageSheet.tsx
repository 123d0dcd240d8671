import { useRef, useState } from 'react';
import { confirm, say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { type InspCtx, inspectionPath } from '../context';
import type { Inspection, InspectionList } from '../records';
import { inspectorOptions, shortList } from './names';
import { outcome } from './outcome';
import { groupedBy } from './rules';

const OPERATIONS = ['reassign', 'due', 'cancel'] as const;

type Operation = (typeof OPERATIONS)[number];

type Props = { ctx: InspCtx; inspections: Inspection[]; operation?: Operation };

type Reply = Partial<InspectionList> & { n: number; skipped?: number | null };

/** Gives open inspections to somebody else, moves their date or cancels them. */
export function ManageSheet({ ctx, inspections, operation: asked = 'reassign' }: Props) {
  const { list, isMine, closeSheet } = ctx;
  const [first, ...others] = inspections;
  const ids = inspections.map(({ id }) => id);
  const [operation, setOperation] = useState<Operation>(asked);
  const { values, edit, save, leave } = useDraft(`inspections managed ${ids}`, {
    assigned_to: first?.assigned_to || list.inspectors[0]?.id || 0,
    due_on: (!others.length && first?.due_on) || '',
    reason: '',
  });

  /** Several begin with an empty date, though they may have dates. */
  const wouldLoseDates = others.length > 0 && !values.due_on && inspections.some(({ due_on }) => due_on);

  async function send() {
    // Given to somebody else together, each keeps its own.
    const parts =
      wouldLoseDates && operation === 'reassign'
        ? groupedBy(inspections, ({ due_on }) => due_on || '')
        : [[values.due_on, inspections] as const];
    const total = { n: 0, skipped: 0 };
    let latest: Partial<InspectionList> = {};
    for (const [due_on, those] of parts) {
      const body = { ids: those.map(({ id }) => id), op: operation, ...values, due_on, mine: isMine };
      const { n, skipped, ...rest } = await api<Reply>(inspectionPath(ctx, 'manage'), body);
      total.n += n;
      total.skipped += skipped ?? 0;
      latest = rest;
    }
    return { ...latest, ...total };
  }

  const isRetry = useRef(false);

  async function store() {
    if (wouldLoseDates && operation === 'due') {
      const title = t('Terminler silinsin mi?');
      if (!(await confirm(title, shortList(inspections, 6), t('Terminleri sil'), true))) return;
    }
    const reply = await save(send).catch(error => {
      isRetry.current = true;
      throw error;
    });
    if (!reply) return;
    ctx.deselect(ids);
    ctx.merge(reply);
    closeSheet();
    const isUnsure = isRetry.current && operation === 'cancel';
    const cancelled = isUnsure && outcome(inspections, reply, 'cancelled');
    const { n, skipped } = cancelled ? { n: cancelled.n, skipped: cancelled.skipped.length } : reply;
    say(dotted(wt('in.qx_managed', { n }), skipped > 0 && wt('in.qx_skipped', { n: skipped })));
  }

  return (
    <Sheet
      visible
      title={others.length ? wt('in.qx_manage_n', { n: ids.length }) : wt('in.qx_manage_one', { n: first?.seq })}
      sub={shortList(inspections, 6)}
      onClose={() => leave(closeSheet)}
      actions={[{ label: wt('common.save') || wt('in.save'), primary: true, onPress: store }]}
    >
      <SegTabs
        full
        options={OPERATIONS.map(each => [each, wt(`in.qx_${each}`)] as const)}
        value={operation}
        onChange={setOperation}
      />
      {operation === 'reassign' && (
        <Select
          label={wt('in.inspector')}
          value={values.assigned_to}
          options={inspectorOptions(list)}
          placeholder={first?.assigned_to_name ?? ''}
          onChange={assigned_to => edit({ assigned_to })}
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
