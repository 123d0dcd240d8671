import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { INSPECTION_AREAS } from '../model/tables';
import type { InspectionList, InspectionProject, InspectionType } from '../records';
import { type AreaEntry, withList } from './area';
import { ChecklistField } from './ChecklistField';

type Props = {
  list: InspectionList;
  types: readonly InspectionType[];
  entry: AreaEntry;
  onChange: (entry: AreaEntry) => void;
};

export const projectOption = ({ id, number, name }: InspectionProject): Option<number> => [id, dotted(number, name)];

/** What place is audited, and what is looked at there. */
export function AreaFields({ list, types, entry, onChange }: Props) {
  const { type, project_id, area, location, checklist } = entry;
  const projects = list.projects_all.filter(({ id, phase }) => phase !== 'tamamlandi' || id === project_id);
  const none: Option<number>[] = list.can_general ? [[0, wt('in.noproj')]] : [];
  return (
    <>
      <Select
        label={t('Tür')}
        value={type}
        options={types.map(each => [each, wt(`in.type.${each}`)] as const)}
        onChange={next => onChange(withList({ ...entry, type: next }, list))}
      />
      <Select
        label={wt('in.project')}
        value={project_id}
        options={[...none, ...projects.map(projectOption)]}
        onChange={id => onChange({ ...entry, project_id: id })}
      />
      <Select
        label={wt('in.area')}
        value={area}
        options={INSPECTION_AREAS.map(each => [each, wt(`in.ar.${each}`)] as const)}
        onChange={next => onChange(withList({ ...entry, area: next }, list))}
      />
      <TextField
        label={wt('in.location')}
        placeholder={wt('in.location_ph')}
        maxLength={200}
        value={location}
        onChangeText={text => onChange({ ...entry, location: text })}
      />
      <ChecklistField value={checklist} onChange={text => onChange({ ...entry, checklist: text })} />
    </>
  );
}
