import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import type { PickedPhoto } from '@/ui/photos';
import type { NcrStart } from '../pieces';
import type { NcrArea, NcrListReply, NcrScope, NcrUnit } from '../records';

export type ChosenPart = NcrUnit & { label: string };

/** All that is filled in before there is a record. */
type NewNcr = {
  /** Sent to an open record: the form opens so again, should that wait. */
  isAdding: boolean;
  project: number;
  part: ChosenPart | null;
  dtype: string;
  prio: string;
  body: string;
  /** Empty: the server finds somebody. */
  responsible: string;
  due_on: string;
  root_cause: string;
  found_on: string;
  /** Empty: the server knows where the part is. */
  area_sel: NcrArea | '';
  followers: number[];
  /** Place of the repair's template in its list; -1 for later. */
  template: number;
  /** For a part that an open record gets: which one, and what is said and shown of the part. */
  ncr: string;
  note: string;
  photos: PickedPhoto[];
};

export type CreateProps = { draft: Draft<NewNcr>; list: NcrListReply; scope: NcrScope };

/** The area that a scope stands for; "mine" is none. */
export const areaIn = ({ area }: NcrScope) => (area === 'mine' ? '' : area);

/** Where the user may raise one. */
export const openTo = ({ projects, creatable }: NcrListReply) => projects.filter(({ id }) => creatable.includes(id));

export const newNcr = (list: NcrListReply, scope: NcrScope, { mode, unit }: NcrStart): NewNcr => ({
  isAdding: mode === 'add',
  project: scope.pid || (openTo(list)[0]?.id ?? 0),
  part: unit ?? null,
  dtype: '',
  prio: 'normal',
  body: '',
  responsible: '',
  due_on: '',
  root_cause: '',
  found_on: list.today,
  area_sel: areaIn(scope),
  followers: [list.me_id],
  template: -1,
  ncr: '',
  note: '',
  photos: [],
});

/** What belongs to the former project is gone with it. */
export const inProject = (project: number, { me_id }: NcrListReply): Partial<NewNcr> => ({
  project,
  part: null,
  responsible: '',
  followers: [me_id],
});

/** The body of the request; fails with what is still missing. */
export function createBody(form: NewNcr, today: string) {
  const { project, part, dtype, prio, body, responsible, due_on, root_cause, found_on, area_sel, followers } = form;
  if (!part) throw new Error(wt('ncr.pick_part'));
  if (!dtype) throw new Error(wt('ncr.need_type'));
  if (!body.trim()) throw new Error(wt('ncr.need_body'));
  if (found_on > today) throw new Error(`${wt('late.when')} ${wt('late.future')}`);
  return {
    project_id: project,
    kind: part.kind,
    id: part.id,
    dtype,
    prio,
    body,
    responsible,
    due_on,
    root_cause,
    found_on: found_on === today ? '' : found_on,
    area_sel,
    followers,
  };
}

export type CreateBody = ReturnType<typeof createBody>;
