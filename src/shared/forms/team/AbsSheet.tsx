import { useState } from 'react';
import { today } from '@/core/dates';
import { sendOnce } from '@/core/offline/sendOnce';
import { api } from '@/core/server/client';
import type { ApiReply } from '@/core/server/request';
import type { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { DateField } from '../calendar/DateField';

type Kind = 'sick' | 'leave';

type Absence = { w: string; kind: Kind; from: string; to: string; note: string };

/** The keys of the sheet's texts, which every screen words for itself. */
export type AbsLabels = Record<'title' | 'kind' | 'sick' | 'leave' | 'from' | 'to' | 'hint', string> & {
  /** With a choice of people. */
  who?: string;
  need?: string;
};

type Props = {
  visible: boolean;
  onClose: () => void;
  T: typeof wt;
  L: AbsLabels;
  /** The people to choose from, or the one it is about. */
  who?: readonly (readonly [key: string, label: string, personId: number])[];
  personId?: number;
  /** The first day proposed; else today. */
  date?: string;
  pid?: number;
  onSaved?: (reply: ApiReply, absence: Absence) => void;
  sub?: string;
};

/** Enters that someone is sick or on leave. Every opening begins afresh. */
export const AbsSheet = ({ visible, ...props }: Props) => visible && <OpenSheet {...props} />;

function OpenSheet({ onClose, T, L, who, personId, date, pid, onSaved, sub }: Omit<Props, 'visible'>) {
  const [first] = useState((): Absence => {
    const from = date || today();
    return { w: who?.[0]?.[0] ?? '', kind: 'sick', from, to: from, note: '' };
  });
  const name = useFormKey(`absence ${pid} ${personId}`);
  const { values: form, edit: set, leave, ...draft } = useDraft(name, first, { proposed: true });

  async function save() {
    const person = who ? who.find(([key]) => key === form.w)?.[2] : personId;
    if (!person) throw new Error((L.need && T(L.need)) || t('Kişi seçin.'));
    const { w: _, ...absence } = form;
    const path = `/api/people.php?a=absence_save${pid ? `&pid=${pid}` : ''}`;
    const body = { person_id: person, ...absence };
    const reply = await draft.save(() =>
      sendOnce(`absence ${person} ${form.kind} ${form.from}`, () => api<ApiReply>(path, body)),
    );
    if (!reply) return;
    onClose();
    onSaved?.(reply, form);
  }

  return (
    <Sheet
      visible
      title={T(L.title)}
      sub={sub}
      onClose={() => leave(onClose)}
      actions={[{ label: T('common.save'), primary: true, onPress: save }]}
    >
      {who && (
        <Select
          label={L.who && T(L.who)}
          value={form.w}
          options={who.map(([key, label]) => [key, label] as const)}
          onChange={w => set({ w })}
        />
      )}
      <Select<Kind>
        label={T(L.kind)}
        value={form.kind}
        options={[
          ['sick', T(L.sick)],
          ['leave', T(L.leave)],
        ]}
        onChange={kind => set({ kind })}
      />
      <Row>
        <DateField
          style={half}
          label={T(L.from)}
          value={form.from}
          onChange={from => set({ from, ...(from > form.to && { to: from }) })}
        />
        <DateField style={half} label={T(L.to)} value={form.to} min={form.from} onChange={to => set({ to })} />
      </Row>
      <TextField label={T('common.note')} value={form.note} maxLength={255} onChangeText={note => set({ note })} />
      <TrText style={WT.note}>{T(L.hint)}</TrText>
    </Sheet>
  );
}
