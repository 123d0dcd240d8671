import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { Fold } from '@/kit/Fold';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { clientText, type OrderForm, revised } from './orderForm';
import type { ChangeOrder } from './records';

type Props = Pick<Draft<OrderForm>, 'values' | 'edit'> & { order?: ChangeOrder; canWrite: boolean; today: string };

/** What was ordered, by whom, and what it does to the schedule. */
export function OrderFields({ order, values, edit, canWrite, today }: Props) {
  const [isImpactOpen, setImpactOpen] = useState(false);
  const translated = clientText(values.lang);
  const text = { editable: canWrite };
  return (
    <>
      <TextField
        {...text}
        multiline
        label={wt('ek.f.subject')}
        hint={wt('ek.f.subject_h')}
        placeholder={wt('ek.f.subject_ph')}
        maxLength={8000}
        value={values.subject}
        onChangeText={subject => edit({ subject })}
      />
      <Row>
        <DateField
          {...EVER}
          style={half}
          disabled={!canWrite}
          label={wt('ek.f.date')}
          value={values.date}
          onChange={date => edit({ date })}
        />
        <TextField
          {...text}
          style={half}
          label={wt('ek.f.revno')}
          hint={wt('ek.f.revno_h')}
          keyboardType="number-pad"
          maxLength={2}
          value={values.rev_no}
          onChangeText={typed => edit(revised(typed, today, order))}
        />
      </Row>
      <Select
        label={wt('rk.doc_lang')}
        hint={wt('rk.doc_lang_h')}
        disabled={!canWrite}
        value={values.lang}
        options={['de', 'tr', 'en'].map((code): Option => [code, wt(`rk.lang_${code}`)])}
        onChange={lang => edit({ lang })}
      />
      {translated && (
        <TextField
          {...text}
          multiline
          label={wt('ek.f.subject_l', { l: wt(`rk.lang_${values.lang}`) })}
          hint={values[translated] ? undefined : t('Boşken yukarıdaki metin yazdırılır')}
          maxLength={8000}
          value={values[translated]}
          onChangeText={typed => edit({ [translated]: typed })}
        />
      )}
      <TextField
        {...text}
        label={wt('ek.f.ordered')}
        placeholder={wt('ek.f.ordered_ph')}
        maxLength={200}
        value={values.ordered_by}
        onChangeText={ordered_by => edit({ ordered_by })}
      />
      <Fold
        title={wt('ek.f.impact')}
        sub={dotted(values.impact_days && `${values.impact_days} ${wt('ek.f.impact_d')}`, values.impact_text)}
        isOpen={isImpactOpen}
        onToggle={() => setImpactOpen(!isImpactOpen)}
      >
        <TextField
          {...text}
          label={dotted(wt('ek.f.impact'), wt('ek.f.impact_d'))}
          keyboardType="decimal-pad"
          value={values.impact_days}
          onChangeText={impact_days => edit({ impact_days })}
        />
        <TextField
          {...text}
          multiline
          label={wt('ek.f.impact_t')}
          maxLength={1000}
          value={values.impact_text}
          onChangeText={impact_text => edit({ impact_text })}
        />
      </Fold>
    </>
  );
}
