import { asSeen } from '@/core/asSeen';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { SegTabs } from '@/kit/SegTabs';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { Person } from '../../model/records';
import { currentProjects } from '../../model/rules';
import { type PoolHost, personIn } from '../host';
import type { Target } from '../lookups';

type Props = { host: PoolHost; person: Person; targets: Target[]; onClose: () => void };

const AREAS: Record<string, string> = { shop: 'pl.a_shop', site: 'pl.a_site' };

export function AssignSheet({ host, person, targets, onClose }: Props) {
  const { name } = person;
  const { values, edit, save, leave } = useDraft(
    `pool assign ${person.id}`,
    { pid: targets[0]?.pid ?? 0, area: '' },
    { proposed: true },
  );
  // The chosen one may be his by now.
  const project = targets.find(({ pid }) => pid === values.pid) ?? targets[0];
  const areas = project?.areas ?? [];
  const area = values.area || (areas[0] ?? '');
  const now = currentProjects(person).map(({ label }) => label);

  async function assign({ pid, label }: Target) {
    await save(() =>
      asSeen({
        shown: host.data,
        look: host.look,
        // Whoever is there by now stays in the area that a colleague has given him.
        read: list => ({ isIn: !!personIn(list, person.id)?.projects.some(each => each.pid === pid && each.active) }),
        wanted: { isIn: true },
        send: () =>
          host.sendElsewhere(() => api(`/api/team.php?a=assign&pid=${pid}`, { person_ids: [person.id], area })),
      }),
    );
    onClose();
    host.tell(wt('pl.assigned', { n: name, p: label }));
  }

  return (
    <Sheet
      visible
      title={wt('pl.assign_t', { n: name })}
      onClose={() => leave(onClose)}
      actions={project ? [{ label: wt('pl.assign_btn'), primary: true, onPress: () => assign(project) }] : []}
    >
      {now.length > 0 && <TrText style={WT.text}>{wt('pl.assign_now', { l: now.join(', ') })}</TrText>}
      <TrText style={WT.note}>{wt(project ? 'pl.assign_h' : 'pl.assign_none')}</TrText>
      {project && (
        <>
          <Select
            label={wt('pl.assign_proj')}
            value={project.pid}
            options={targets.map(({ pid, label }) => [pid, label] as const)}
            onChange={pid => edit({ pid, area: '' })}
          />
          <Field label={wt('pl.assign_area')}>
            <SegTabs
              full
              options={[...areas, ...(areas.length === 2 ? ['both'] : [])].map(
                each => [each, wt(AREAS[each] ?? 'pl.a_both')] as const,
              )}
              value={area}
              onChange={next => edit({ area: next })}
            />
          </Field>
        </>
      )}
    </Sheet>
  );
}
