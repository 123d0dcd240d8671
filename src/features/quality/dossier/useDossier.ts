import { useData } from '@/core/data/useData';
import { useWebDict } from '@/core/server/webDict';
import { loadContext, loadSummary } from './load';
import { dossierDraft } from './model/cover';
import type { DossierContext, DossierSummary } from './records';

export type DossierData = { context: DossierContext; summary: DossierSummary };

/** What both screens of the dossier are made from, and the texts that they need. */
export function useDossier(pid: number) {
  const dict = useWebDict('kp.', 'qdx.', 'common.');
  const query = useData(() => loadData(pid), [pid], { focus: true, offline: `dossier|${pid}` });
  return { dict, query };
}

async function loadData(pid: number): Promise<DossierData> {
  const [context, summary] = await Promise.all([loadContext(pid), loadSummary(pid)]);
  const cover = dossierDraft(context, summary, {});
  // Counts and warnings are those of the delivery or stage that the dossier is about.
  return { context, summary: cover.scope ? await loadSummary(pid, cover) : summary };
}

/** The answer to a change of what was stored. */
export const withStored = (data: DossierData, stored: Partial<DossierContext>): DossierData => ({
  ...data,
  context: { ...data.context, ...stored },
});
