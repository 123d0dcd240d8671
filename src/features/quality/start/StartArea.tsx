import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { type InspectionsHost, inspectionPath } from '../host';
import { AreaFields } from './AreaFields';
import { areaBody, newArea } from './area';
import { useBegin } from './useBegin';

/** Begins an audit that the user carries out himself. */
export function StartArea({ host }: { host: InspectionsHost }) {
  const { data: list, pid, area, closeSheet } = host;
  const types = list.self_types;
  const { values, isDirty, edit, save, leave } = useDraft(
    `audit start ${pid} ${area}`,
    newArea(list, types, pid, area),
    {
      proposed: true,
    },
  );
  const begin = useBegin(host, isDirty);
  const start = () => save(() => begin(inspectionPath(host, 'self_create'), areaBody(values)));
  return (
    <Sheet
      visible
      title={wt('in.start')}
      sub={wt('in.start_hint')}
      onClose={() => leave(closeSheet)}
      actions={[{ label: wt('in.start_go'), primary: true, onPress: start }]}
    >
      <AreaFields list={list} types={types} entry={values} onChange={edit} />
    </Sheet>
  );
}
