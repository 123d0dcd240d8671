import { keysOf, recordOf } from '@/core/keys';
import {
  DOSSIER_META,
  type DossierContext,
  type DossierCover,
  type DossierMeta,
  type DossierSummary,
} from '../records';

/** What is edited. Each section is a field of its own: a colleague may choose others at the same time. */
export type DossierForm = Omit<DossierCover, 'secs'> &
  DossierMeta & { [section: `section ${string}`]: boolean | undefined };

/** What a link to the dossier may ask for. */
export type DossierParams = Partial<Record<keyof DossierCover | 'ship' | 'stage', string>>;

const META_KEYS = keysOf(DOSSIER_META);

export const metaOf = (meta?: Partial<DossierMeta> | null) => recordOf(META_KEYS, key => meta?.[key] || '');

export function dossierForm(context: DossierContext, summary: DossierSummary, params: DossierParams): DossierForm {
  const { secs, ...form } = dossierDraft(context, summary, params);
  const sections = Object.keys(summary.secs).map(key => [`section ${key}`, secs.includes(key)]);
  return { ...form, ...Object.fromEntries(sections) };
}

export function coverOf({ docno, rev, prep, appr, lang, scope, ...rest }: DossierForm): DossierCover {
  const secs = Object.entries(rest).flatMap(([name, value]) => (value === true ? name.replace('section ', '') : []));
  return { docno, rev, prep, appr, lang, scope, secs };
}

/** The dossier as a link asks for it, else as it was stored, else as the server proposes it. */
export function dossierDraft(
  context: DossierContext,
  summary: DossierSummary,
  params: DossierParams,
): DossierCover & DossierMeta {
  const { meta, me, lang } = context;
  const cover = context.cover ?? {};
  const { ship, stage } = params;
  const wanted = params.secs?.split(',') ?? cover.secs ?? [];
  const all = Object.keys(summary.secs);
  const chosen = all.filter(key => wanted.includes(key));
  return {
    docno: params.docno ?? (cover.docno || summary.docno || ''),
    rev: String(params.rev ?? cover.rev ?? 0),
    prep: params.prep ?? cover.prep ?? (me || summary.me || ''),
    appr: params.appr ?? (cover.appr || summary.qm || ''),
    lang: params.lang || cover.lang || lang || 'de',
    scope: params.scope ?? ((ship && `ship=${ship}`) || (stage && `stage=${stage}`) || cover.scope || ''),
    secs: chosen.length ? chosen : all,
    ...metaOf(meta),
  };
}

const SCOPE = /^(ship|stage)=([\w-]{1,40})$/;

/** What the server needs to know to write the dossier. */
export function dossierQuery(pid: number, cover: DossierCover, fmt: 'doc' | 'json' = 'doc'): string {
  const [, part, id] = SCOPE.exec(cover.scope) ?? [];
  const values = {
    pid,
    fmt,
    lang: ['de', 'tr', 'en'].includes(cover.lang) ? cover.lang : 'de',
    rev: cover.rev || '0',
    docno: cover.docno,
    prep: cover.prep,
    appr: cover.appr,
    secs: cover.secs.join(','),
    ...(part && { [part]: id }),
  };
  return Object.entries(values)
    .map(([key, value]) => `${key}=${encodeURIComponent(value ?? '')}`)
    .join('&');
}
