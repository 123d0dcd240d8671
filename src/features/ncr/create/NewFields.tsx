import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { NoteBox } from '@/kit/notices';
import { PeopleField } from '@/kit/PeopleField';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Field, TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { ncrResponsibleOptions } from '../model/draft';
import { causeName, defectName } from '../model/names';
import { templateName } from '../model/parts';
import { ncrPath } from '../model/path';
import { NCR_AREAS, NCR_CAUSES, NCR_PRIORITIES, NCR_TYPES } from '../model/tables';
import type { NcrStageTemplate } from '../records';
import { peopleOf, readNcrUsers } from '../replies';
import { areaIn, type CreateProps } from './form';

/** What is wrong, who deals with it until when, and how. */
export function NewFields({ draft, list, scope, templates }: CreateProps & { templates: readonly NcrStageTemplate[] }) {
  const { values, edit } = draft;
  const { project, responsible } = values;
  const people = useData(() => api(ncrPath(scope, 'users', `&project=${project}`)).then(readNcrUsers), [project]);
  const { users = [], default: chiefs } = people.data ?? {};
  const automatic = dotted(
    chiefs?.shop && `${wt('common.shop')}: ${chiefs.shop}`,
    chiefs?.site && `${wt('common.site')}: ${chiefs.site}`,
  );
  const areas = areaIn(scope) ? NCR_AREAS : (['', ...NCR_AREAS] as const);
  return (
    <>
      <Select
        label={wt('ncr.dtype')}
        value={values.dtype}
        options={NCR_TYPES.map((type): Option => [type, defectName(type)])}
        onChange={dtype => edit({ dtype })}
      />
      <Field label={wt('ncr.prio')}>
        <SegTabs
          full
          options={NCR_PRIORITIES.map((prio): Option => [prio, wt(`ncr.prio.${prio}`)])}
          value={values.prio}
          onChange={prio => edit({ prio })}
        />
      </Field>
      {values.dtype === 'missing' && <NoteBox>{wt('ncr.miss_hint')}</NoteBox>}
      <TextField
        multiline
        label={wt('ncr.body')}
        maxLength={4000}
        value={values.body}
        onChangeText={body => edit({ body })}
      />
      <Select
        label={wt('ncr.resp')}
        value={responsible}
        options={ncrResponsibleOptions(users, responsible, true)}
        onChange={name => edit({ responsible: name })}
      />
      <Gate q={people}>
        {() => (
          <PeopleField
            label={wt('ncr.fol_h')}
            hint={wt('ncr.fol_new_s')}
            placeholder={wt('ncr.fol_q')}
            people={peopleOf(users, list.me_id)}
            value={values.followers}
            onChange={followers => edit({ followers })}
            lock={[list.me_id]}
          />
        )}
      </Gate>
      {!!automatic && <TrText style={WT.cap}>{wt('ncr.resp_auto_h', { s: automatic })}</TrText>}
      <DateField
        clear
        label={wt('ncr.due')}
        min={list.today}
        value={values.due_on}
        onChange={due_on => edit({ due_on })}
      />
      <Select
        label={wt('ncr.root_cause')}
        value={values.root_cause}
        options={[['', '—'], ...NCR_CAUSES.map((cause): Option => [cause, causeName(cause)])]}
        onChange={root_cause => edit({ root_cause })}
      />
      <DateField
        past
        label={wt('late.when')}
        hint={wt('late.when_h')}
        max={list.today}
        value={values.found_on}
        onChange={found_on => edit({ found_on })}
      />
      <Select
        label={wt('ncr.stg_h2')}
        hint={wt('ncr.stg_new_s')}
        value={values.template}
        options={[[-1, wt('ncr.stg_later')], ...templates.map((each, i) => [i, templateName(each)] as const)]}
        onChange={template => edit({ template })}
      />
      <Select
        label={wt('ncr.ar_sel')}
        hint={wt('ncr.ar_sel_s')}
        value={values.area_sel}
        options={areas.map(area => [area, wt(`ncr.ar_${area || 'auto'}`)] as const)}
        onChange={area_sel => edit({ area_sel })}
      />
    </>
  );
}
