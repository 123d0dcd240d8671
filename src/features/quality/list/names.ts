import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import type { Person } from '@/kit/PeoplePicker';
import type { Inspection, InspectionList } from '../records';

type Placed = Pick<Inspection, 'project_id' | 'pnum' | 'pname'>;

export const numberOf = ({ seq }: Pick<Inspection, 'seq'>) => `D-${seq}`;

export const partLabel = ({ target_label, target_id }: Pick<Inspection, 'target_label' | 'target_id'>) =>
  target_label || target_id || '';

/** What is inspected: a part, or a place and for what. */
export function subjectOf(inspection: Inspection): string {
  const { is_area, type, area, location } = inspection;
  return is_area ? dotted(wt(`in.type.${type}`), wt(`in.ar.${area}`), location) : partLabel(inspection);
}

const projectOf = ({ project_id, pnum, pname }: Placed) => (project_id ? pnum || pname || '' : wt('in.noproj'));

/** The project, and for a part where it is inspected. */
export const placeOf = (inspection: Inspection) =>
  dotted(projectOf(inspection), !inspection.is_area && wt(`common.${inspection.area}`));

/** For a line that names some of many. */
export const shortList = (inspections: readonly Inspection[], most: number) =>
  inspections
    .slice(0, most)
    .map(each => `${numberOf(each)} ${subjectOf(each)}`)
    .join(', ') + (inspections.length > most ? ' …' : '');

/** To choose from, under the names of their roles. */
export const inspectorsIn = ({ inspectors }: Pick<InspectionList, 'inspectors'>) =>
  inspectors.map(({ id, name, role }): Person => ({ id, name, role: role && (wt(`role.${role}`) || role) }));
