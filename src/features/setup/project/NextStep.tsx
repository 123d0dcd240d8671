import { useEffect, useRef } from 'react';
import { useData } from '@/core/data/useData';
import { useLeaveScreen } from '@/core/leaving';
import { wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { openHref } from '@/shell/links/openHref';
import { readSetup } from '../base/records';
import { loadSetup } from '../base/requests';
import { hrefOf } from './StepList';

type Props = {
  pid: number;
  step: string;
  /** What the page of the step shows: once that has changed, the step may be done. */
  data: unknown;
};

/** Where the setup of a project goes on that is being prepared, once this required step is done. */
export function NextStep(props: Props) {
  const { me } = useSession();
  const project = me?.projects.find(({ id }) => id === props.pid);
  return project?.phase === 'hazirlik' && <Next {...props} />;
}

function Next({ pid, step, data }: Props) {
  const { data: setup, reload } = useData(() => loadSetup(pid).then(readSetup), [pid]);
  const leave = useLeaveScreen();
  const seen = useRef(data);
  useEffect(() => {
    if (seen.current === data) return;
    seen.current = data;
    reload();
  }, [data]);

  if (!setup?.steps.some(({ key, required, done }) => key === step && required && done)) return null;
  const [next] = setup.remaining;
  const name = wt(next ? `kur.s.${next}` : 'kur.start');
  return (
    <Button
      iconRight
      icon="next"
      title={t('Sıradaki adım: {name}', { name })}
      onPress={() => leave(() => openHref(hrefOf(pid, next ?? 'info'), name))}
    />
  );
}
