import { useMemo } from 'react';
import { useData } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import type { Option } from '@/kit/choices';
import { PeoplePicker } from '@/kit/PeoplePicker';
import { SegTabs } from '@/kit/SegTabs';
import { Sheet } from '@/kit/Sheet';
import { Field } from '@/kit/TextField';
import { Gate } from '@/ui/Gate';
import { loadSetup } from '../base/requests';
import { readCandidates, type SetupCandidates } from './records';

type Id = number | string;

export type NewAccess = { uid: Id; edit: boolean };

type Props = {
  pid: number;
  /** Who is let in already. */
  known: Id[];
  levels: readonly Option[];
  onAdd: (body: NewAccess) => Promise<object | null | undefined>;
  onClose: () => void;
};

/** Lets somebody with an account into a project. */
export function AccessSheet({ pid, known, levels, onAdd, onClose }: Props) {
  const { values, edit, save, leave } = useDraft(`access ${pid}`, { uid: [] as Id[], level: 'r' });
  const people = useData(() => loadSetup<SetupCandidates>(pid, 'resp_people').then(readCandidates), [pid]);
  const choices = useMemo(
    () =>
      people.data?.users.map(({ id, name, co_l, role_l }) => ({
        id,
        name,
        role: role_l,
        sub: dotted(co_l, known.includes(id) && wt('kur.acc.in_list')),
      })) ?? [],
    [people.data, known.join()],
  );

  async function add() {
    const [uid] = values.uid;
    if (uid === undefined) throw new Error(wt('kur.resp.pick'));
    if ((await save(() => onAdd({ uid, edit: values.level === 'w' }))) !== undefined) onClose();
  }

  return (
    <Sheet
      visible
      title={wt('kur.acc.dlg')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('kur.resp.add_btn'), primary: true, onPress: add }]}
    >
      <Field label={wt('kur.acc.level')}>
        <SegTabs full options={levels} value={values.level} onChange={level => edit({ level: String(level) })} />
      </Field>
      <Gate q={people}>
        {() => (
          <PeoplePicker<Id> one people={choices} lock={known} value={values.uid} onChange={uid => edit({ uid })} />
        )}
      </Gate>
    </Sheet>
  );
}
