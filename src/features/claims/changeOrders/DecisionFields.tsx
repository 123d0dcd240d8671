import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { AlertBox } from '@/kit/notices';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import type { OrderForm } from './orderForm';
import { isDecided, isPaid, STATUSES } from './rules';

type Decision = Pick<OrderForm, 'status' | 'approved' | 'sent_on' | 'decided_on' | 'note'>;

type Props = {
  values: Decision;
  edit: (change: Partial<Decision>) => void;
  canWrite: boolean;
  amountLabel: string;
  amountHint?: string;
  /** What speaks against the chosen status. */
  warning?: string;
};

/** What the client has decided, when, and how much he pays. */
export function DecisionFields({ values, edit, canWrite, amountLabel, amountHint, warning }: Props) {
  const { status, approved, sent_on, decided_on, note } = values;
  const day = { ...EVER, clear: canWrite, disabled: !canWrite };
  return (
    <>
      <Select
        label={wt('ek.f.status')}
        disabled={!canWrite}
        value={status}
        options={STATUSES.map(each => [each, wt(`cl.st.${each}`)])}
        onChange={next => edit({ status: next })}
      />
      {!!warning && <AlertBox>{warning}</AlertBox>}
      {isPaid(status) && (
        <TextField
          editable={canWrite}
          label={amountLabel}
          hint={status === 'partial' && !approved.trim() ? t('Tutar eksik') : amountHint}
          placeholder={status === 'partial' ? undefined : wt('ek.f.ok_ph')}
          keyboardType="decimal-pad"
          value={approved}
          onChangeText={text => edit({ approved: text })}
        />
      )}
      {status !== 'draft' && (
        <DateField {...day} label={wt('ek.f.sent_on')} value={sent_on} onChange={next => edit({ sent_on: next })} />
      )}
      {isDecided(status) && (
        <DateField
          {...day}
          label={wt('ek.f.dec_on')}
          value={decided_on}
          onChange={next => edit({ decided_on: next })}
        />
      )}
      <TextField
        multiline
        editable={canWrite}
        label={wt('ek.f.note')}
        maxLength={500}
        value={note}
        onChangeText={text => edit({ note: text })}
      />
    </>
  );
}
