import { say } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { lang, t } from '@/core/texts';
import type { Publication } from '@/shared/report/docModel';
import { dossierQuery } from './model/cover';
import { inlineDossierPhotos } from './photos';
import { type DossierCover, type DossierDoc, type DossierMeta, readContext, readDossier, readSummary } from './records';

export const loadContext = (pid: number) => api(`/api/qual_dossier_context.php?pid=${pid}`).then(readContext);

/** What the sections hold, in the user's language; with a cover, of the part that it is about. */
export function loadSummary(pid: number, cover?: DossierCover | null) {
  const query = cover ? dossierQuery(pid, { ...cover, lang: lang() }, 'json') : `pid=${pid}&fmt=json&lang=${lang()}`;
  return api(`/qual_dossier.php?${query}`).then(readSummary);
}

export const loadDossier = (pid: number, cover: DossierCover) =>
  api(`/qual_dossier.php?${dossierQuery(pid, cover)}`).then(readDossier);

export const storeMeta = (pid: number, meta: DossierMeta) =>
  api(`/api/qual_dossier_context.php?pid=${pid}&a=meta_save`, meta);

/** The dossier as it is printed and published. Says how many photos it must do without. */
export async function prepareDossier(pid: number, { noAuto, autoPrint, ...doc }: DossierDoc): Promise<DossierDoc> {
  const { html, missing } = await inlineDossierPhotos(doc.html, pid);
  if (missing) await say(t('{n} fotoğraf belgeye eklenemedi.', { n: missing }));
  return { ...doc, html };
}

/** Gives the dossier to the customer in his portal. */
export async function publishDossier(pid: number, cover: DossierCover): Promise<void> {
  const doc = await prepareDossier(pid, await loadDossier(pid, cover));
  const label = `Rev ${cover.rev || '0'}`;
  const publication: Publication = { kind: 'qd', ref: 'qd', label, to: '', doc };
  await api(`/api/client_docs.php?a=publish&pid=${pid}`, publication);
}
