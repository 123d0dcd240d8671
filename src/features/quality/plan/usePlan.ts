import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, lang } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { type ItpStage, readItpPlan } from '../records';

/** The plan of a project; of none, the company's template. */
export const planPath = (pid: number, action: string) =>
  `/api/qual.php?a=${action}${pid ? `&pid=${pid}` : '&template=1'}`;

export const loadPlan = (pid: number) => api(planPath(pid, 'itp')).then(readItpPlan);

/** At which stages the parts of a project are inspected now. */
export const loadStages = async (pid: number) => (await loadPlan(pid)).stages.filter(({ active }) => active);

/** The same, for a form in which the project is chosen; null until they are known. */
export function useStages(pid: number) {
  const query = useData(async () => ({ pid, stages: pid ? await loadStages(pid) : [] }), [pid]);
  // Those of another project help nobody.
  return { ...query, data: query.data?.pid === pid ? query.data.stages : null };
}

export const stageName = ({ name, name_de, name_en }: ItpStage) =>
  ({ tr: '', de: name_de, en: name_en })[lang()] || name;

/** What is looked at, one item a line, in the user's language as far as it is translated. */
export function stageLines({ lines, lines_de, lines_en }: ItpStage) {
  const own = ({ tr: '', de: lines_de, en: lines_en }[lang()] ?? '').split('\n');
  const all = (lines ?? '').split('\n');
  return all.map((line, i) => own[i]?.trim() || line).join('\n');
}

/** The stages to choose from. */
export const stageOptions = (stages: readonly ItpStage[]): Option[] =>
  stages.map(stage => [stage.key, dotted(stageName(stage), !!stage.point && wt(`in.qx_pt.${stage.point}`))]);
