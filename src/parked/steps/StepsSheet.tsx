import { useState } from 'react';
import { confirm } from '@/core/dialogs';
import { useWebDict, wt } from '@/core/server/webDict';
import { Sheet } from '@/kit/Sheet';
import { StepsEditor } from './StepsEditor';
import { leaveText } from './useSteps';

type Props = {
  pid: number;
  /** The record of the project's setup is to be loaded again. */
  onSaved: () => unknown;
  onClose: () => void;
};

/** The work steps as a step of a project's setup. */
export function StepsSheet({ pid, onSaved, onClose }: Props) {
  const { ready } = useWebDict('steps.', 'common.', 'kur.');
  const [isDirty, setDirty] = useState(false);

  async function close() {
    if (!isDirty || (await confirm(leaveText(wt)))) onClose();
  }

  return (
    <Sheet visible title={wt('kur.s.scope')} onClose={close} actions={[{ label: wt('common.close'), onPress: close }]}>
      {ready && <StepsEditor pid={pid} T={wt} onSaved={onSaved} onDirty={setDirty} />}
    </Sheet>
  );
}
