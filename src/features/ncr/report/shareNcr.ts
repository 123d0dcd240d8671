import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { type Lang, worded } from '@/core/texts';
import type { Publication } from '@/shared/report/docModel';
import type { Words } from '../model/names';
import { ncrPath } from '../model/path';
import type { NcrListReply, NcrRecord } from '../records';
import { type NcrDocWords, readDocWords } from '../replies';
import { ncrPhotos } from './ncrPhotos';
import { type NcrSections, ncrReport } from './ncrReport';

export const loadDocWords = async (pid: number) => readDocWords(await api(ncrPath({ pid, area: '' }, 'doc_dict')));

/** Puts the document about a non-conformance among those that the customer sees. */
export async function shareNcr(record: NcrRecord, list: NcrListReply, sections: NcrSections, lang: Lang) {
  const { key, code, label, project_id: pid } = record;
  const words = wordsIn(await loadDocWords(pid), lang);
  const photos = sections.photos ? await ncrPhotos(record) : new Map();
  const number = list.projects.find(({ id }) => id === pid)?.number;
  const doc = {
    ...ncrReport(record, list, photos, sections, words),
    file: [code, number, label].filter(Boolean).join(' '),
  };
  const publication: Publication = { kind: 'ncr', ref: key, label: code, to: '', doc };
  await api(`/api/client_docs.php?a=publish&pid=${pid}`, publication);
}

/** What the customer's language lacks is said in the user's. */
const wordsIn = ({ dict }: NcrDocWords, lang: Lang): Words => ({
  lang,
  text: (key, params) => (dict[lang]?.[key] ? worded(dict[lang][key], params) : wt(key, params)),
});
