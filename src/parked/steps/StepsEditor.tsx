import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { NoteBox } from '@/kit/notices';
import { WT } from '@/kit/tables';
import { readSteps } from '@/steel/stepRecords';
import { Err } from '@/ui/Err';
import { TrText } from '@/ui/TrText';
import { StepsForm } from './StepsForm';
import type { StepsEditorProps } from './useSteps';

/** Where a project's work steps are set. Its host gives it the room, and asks before it closes with changes unsaved. */
export const StepsEditor = (props: StepsEditorProps) => <ProjectSteps key={props.pid} {...props} />;

function ProjectSteps(props: StepsEditorProps) {
  const { pid, T } = props;
  const query = useData(() => api(`/api/steps.php?a=get&pid=${pid}`).then(readSteps), [pid]);
  const { data, err } = query;

  if (!data) return err ? <Err text={err} /> : <TrText style={WT.text}>…</TrText>;
  if (data.project_type !== 'steel') return <NoteBox>{T('steps.only_steel')}</NoteBox>;
  return <StepsForm {...props} query={query} reply={data} />;
}
