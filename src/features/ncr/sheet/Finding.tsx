import { isSet } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { FactLine } from '@/kit/Fact';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Field } from '@/kit/TextField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { defectName, figure } from '../model/names';
import { NCR_CATEGORIES, NCR_TYPES } from '../model/tables';
import type { StepProps } from './form';

/** What is wrong, and who caused it. */
export function Finding({ record, draft, canEdit }: Omit<StepProps, 'actions'>) {
  const { src, descr, dtype, prio, qty, multi } = record;
  const { values, edit } = draft;
  const note = newerNotes(draft);
  const categoryName = (category: string) => wt(`ncr.cat_${category}`);
  return (
    <>
      {canEdit && src === 'fr' ? (
        <DraftText multiline label={wt('ncr.f_finding')} maxLength={4000} draft={draft} name="descr" />
      ) : (
        <FactLine label={wt('ncr.f_finding')} value={descr} />
      )}
      {canEdit ? (
        <>
          <Field label={wt('ncr.f_cause')}>
            <SegTabs
              options={NCR_CATEGORIES.map((category): Option => [category, categoryName(category)])}
              value={values.category}
              onChange={category => edit({ category })}
            />
          </Field>
          {note('category', categoryName)}
          <DraftText placeholder={wt('ncr.f_cause_name')} maxLength={120} draft={draft} name="cause_name" />
          <Select
            label={wt('ncr.dtype')}
            value={values.dtype}
            options={NCR_TYPES.filter(type => type !== 'missing').map((type): Option => [type, defectName(type)])}
            placeholder={defectName(values.dtype)}
            onChange={type => edit({ dtype: type })}
          />
          {note('dtype', defectName)}
        </>
      ) : (
        <>
          <FactLine
            label={wt('ncr.f_cause_s')}
            value={dotted(categoryName(multi?.category || 'internal'), multi?.cause_name)}
          />
          <FactLine
            label={wt('ncr.dtype')}
            value={dotted(defectName(dtype), !!prio && prio !== 'normal' && wt(`ncr.prio.${prio}`))}
          />
        </>
      )}
      {isSet(qty) && <FactLine label={wt('ncr.qty')} value={figure(qty)} />}
    </>
  );
}
