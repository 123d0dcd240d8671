import type { PickedPhoto } from '@/ui/photos';
import { concernsPerson } from '../rules';
import { OUTSIDE } from './form';

/** What somebody reports who has a minute. */
export type QuickForm = {
  project_id: number;
  kind: string;
  area: string;
  location: string;
  description: string;
  person: number;
  ext_name: string;
  warned: string;
  action_text: string;
  action_owner: number;
  action_due: string;
  photos: PickedPhoto[];
  /** The id of the report once it is stored, while its photos are still missing. */
  stored: number;
};

export const emptyReport = (project_id: number): QuickForm => ({
  project_id,
  kind: 'hazard',
  area: 'site',
  location: '',
  description: '',
  person: 0,
  ext_name: '',
  warned: '',
  action_text: '',
  action_owner: 0,
  action_due: '',
  photos: [],
  stored: 0,
});

/** What was typed for another kind isn't sent with this one. */
export function reportBody({ project_id, kind, area, location, description, person, ext_name, ...form }: QuickForm) {
  const isOutside = person === OUTSIDE;
  const hasPerson = concernsPerson(kind);
  const isUnsafe = kind === 'unsafe_act';
  return {
    project_id,
    kind,
    area,
    location: location.trim(),
    description: description.trim(),
    person_id: hasPerson && !isOutside ? person : 0,
    person_name: hasPerson && isOutside ? ext_name.trim() : '',
    warned: isUnsafe ? form.warned : '',
    action_text: isUnsafe ? form.action_text.trim() : '',
    action_owner: isUnsafe ? form.action_owner : 0,
    action_due: isUnsafe ? form.action_due : '',
  };
}
