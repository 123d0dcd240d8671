import { useState } from 'react';
import { confirm, say } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { useTries } from '@/core/offline/useTries';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { PeopleField } from '@/kit/PeopleField';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { type InspectionsHost, inspectionPath } from '../host';
import { inspectorsIn, shortList } from '../list/names';
import { useStages } from '../plan/usePlan';
import { type InspectionList, readInspectionList } from '../records';
import { AreaFields } from './AreaFields';
import { assignedAlready, assignmentBody, mayAssignParts, newAssignment } from './assignment';
import { PartsFields } from './PartsFields';

type Reply = Partial<InspectionList> & { n: number };

/** Asks somebody for inspections: one for each part, or one of a place. `pid` is the project to begin with. */
export function Assign({ host, pid }: { host: InspectionsHost; pid?: number }) {
  const { data: list, closeSheet } = host;
  const name = useFormKey(`inspection assignment ${pid || host.pid} ${host.area}`);
  const draft = useDraft(name, newAssignment(host, pid), { proposed: true });
  const { values, edit, save, drop, leave } = draft;
  const [isArea, setArea] = useState(values.isArea);
  const stages = useStages(isArea ? 0 : values.project);
  const tries = useTries<object>(name, draft.isDirty);

  /** After a lost answer: what is there already isn't asked for twice unless the user wants that. */
  async function isWanted() {
    const project = isArea ? values.place.project_id : values.project;
    const now = await api(inspectionPath({ pid: project, isMine: false, area: '' }, 'list')).then(readInspectionList);
    const found = assignedAlready(now.inspections, values, isArea);
    if (!found.length) return true;
    const question = t('Bağlantı koptu, ama denetim atanmış: {d}. İkinci kez atansın mı?', { d: shortList(found, 3) });
    return confirm(wt('in.assign'), question, t('Yine de ata'));
  }

  async function assign() {
    edit({ isArea });
    if (!isArea && !values.targets.length) throw new Error(wt('in.no_parts'));
    const body = assignmentBody(values, isArea);
    const last = tries.unheard().at(-1);
    if (last && !(await isWanted())) {
      // What he has changed since waits in the form.
      if (isSame(body, last)) {
        drop();
        closeSheet();
      }
      return host.reload();
    }
    const reply = await save(() => tries.send(body, () => api<Reply>(inspectionPath(host, 'assign'), body)));
    if (!reply) return;
    host.merge(reply);
    closeSheet();
    say(wt('in.assigned', { n: reply.n }));
  }

  return (
    <Sheet
      visible
      title={wt('in.assign')}
      onClose={() => leave(closeSheet)}
      // Before the plan is known, the parts would be inspected at no stage.
      actions={[{ label: wt('in.assign'), primary: true, disabled: !isArea && !stages.data, onPress: assign }]}
    >
      {mayAssignParts(list) && (
        <SegTabs
          full
          options={[
            [false, wt('in.t_part')],
            [true, wt('in.t_area')],
          ]}
          value={isArea}
          onChange={setArea}
        />
      )}
      {isArea ? (
        <AreaFields list={list} types={list.assign_types} entry={values.place} onChange={place => edit({ place })} />
      ) : (
        <PartsFields host={host} draft={draft} stages={stages} />
      )}
      <PeopleField
        one
        label={wt('in.inspector')}
        people={inspectorsIn(list)}
        value={values.assigned_to ? [values.assigned_to] : []}
        onChange={([id]) => edit({ assigned_to: id })}
      />
      <DateField clear label={wt('in.due')} value={values.due_on} onChange={due_on => edit({ due_on })} />
      <TextField
        multiline
        label={wt('in.instructions')}
        value={values.instructions}
        onChangeText={instructions => edit({ instructions })}
      />
    </Sheet>
  );
}
