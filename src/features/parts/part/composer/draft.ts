import { newKey } from '@/core/newKey';
import { amountParse } from '@/core/numbers';
import { afterPhotos } from '@/core/offline/afterPhotos';
import type { OfflineOp, WriteRequest } from '@/core/offline/records';
import { t } from '@/core/texts';
import { quickRequest } from '@/features/purchasing/quickRequest';
import type { PickedPhoto } from '@/ui/photos';
import type { PartHost } from '../host';
import type { PartArea } from '../records';
import { type DefectCategory, PART_AREA_TAB, type PartTab } from '../tables';

/** Where the composer stands: under the page's head, or inside the notes of a tab. */
export type ComposerPlace = 'top' | 'notes' | 'shop' | 'quality' | 'site';

/** A note, a check result or a defect as it is being written. */
export type Draft = {
  /** Null while the composer is closed. */
  at: ComposerPlace | null;
  area: PartArea;
  check: '' | 'ok' | 'nok' | 'defect';
  body: string;
  photos: readonly PickedPhoto[];
  /** Of a defect. */
  cat?: DefectCategory;
  /** Of missing material: the count as typed, and a purchase request's number unless a new one is wanted. */
  qty: string;
  pr: string;
  prNew: boolean;
  error: string;
  isSending: boolean;
};

export const NO_DRAFT: Draft = {
  at: null,
  area: 'general',
  check: '',
  body: '',
  photos: [],
  qty: '',
  pr: '',
  prNew: false,
  error: '',
  isSending: false,
};

export const MOST_PHOTOS = 6;

/** Something would be lost. */
export const isWritten = ({ body, photos, qty, pr }: Draft) =>
  photos.length > 0 || [body, qty, pr].some(text => text.trim() !== '');

/** What is missing before it can be sent; empty when nothing is. */
export function problemOf({ check, body, photos, cat, qty }: Draft): string {
  const isEmpty = !body.trim() && !photos.length;
  if (check === 'defect' && !cat) return t('Türünü seçin: eksik, hasar, ölçü …');
  if (check === 'defect' && cat === 'missing' && Number.isNaN(amountParse(qty))) {
    return t('Geçerli bir sayı yazın: {f}', { f: t('Eksik adet') });
  }
  if (!isEmpty || check === 'ok') return '';
  if (check === 'defect') return t('Kısa bir açıklama yazın ya da fotoğraf ekleyin.');
  if (check === 'nok') return t('Neyin uygun olmadığını yazın (ya da fotoğraf ekleyin).');
  return t('Bir şey yazın, fotoğraf ekleyin ya da sonucu seçin.');
}

/** What was typed, added or begun while the rest was on its way. */
export function leftOf(now: Draft, sent: Draft): Draft {
  const body = now.body === sent.body ? '' : now.body;
  const photos = now.photos.filter(photo => !sent.photos.includes(photo));
  const isOther = now.at !== sent.at || now.check !== sent.check;
  return body || photos.length || isOther ? { ...now, body, photos, isSending: false } : NO_DRAFT;
}

type Part = Pick<PartHost, 'pid' | 'kind' | 'id' | 'base' | 'data'>;

export const CHECK_NAMES = { '': 'Not', ok: 'Uygun', nok: 'Uygun değil', defect: 'Eksik / hasar' } as const;

export const writeOf = (part: Part, draft: Draft): WriteRequest => ({
  pid: part.pid,
  kind: draft.check === 'defect' ? 'defect' : 'comment',
  label: `${t(CHECK_NAMES[draft.check])} · ${part.data.unit.label || t('parça {id}', { id: part.id })}`,
  ops: draft.check === 'defect' ? defectOps(part, draft) : noteOps(part, draft),
});

function noteOps({ base, kind, id }: Part, { area, check, body, photos }: Draft): OfflineOp[] {
  const note = { kind, id, area, check, body: body.trim(), photos: [] };
  const client_key = newKey(base, [note, photos]);
  return afterPhotos(photos, `${base}&a=upload`, {
    path: `${base}&a=comment`,
    body: { ...note, client_key },
    dated: 'body',
  });
}

function defectOps({ base, pid, kind, id, data: detail }: Part, draft: Draft): OfflineOp[] {
  const { cat: category, photos, prNew } = draft;
  const body = draft.body.trim();
  const isMissing = category === 'missing';
  const qty = isMissing ? amountParse(draft.qty) : null;
  const pr_ref = isMissing && !prNew ? draft.pr.trim() : '';
  const page = `/api/app_modules.php?pid=${pid}`;
  const defect = { kind, id, category, qty, pr_ref, body, photos: [] };
  const client_key = newKey(base, [defect, photos]);
  const ops = afterPhotos(photos, `${page}&a=fp_upload`, {
    path: `${page}&a=defect`,
    body: { ...defect, client_key },
    dated: 'body',
  });
  if (!isMissing || !prNew) return ops;

  const title = [detail.unit.label, body || t('Eksik malzeme')].filter(Boolean).join(': ');
  const request = quickRequest(pid, { title, description: body, qty });
  return [...ops, { ...request, use: [['source_ref', ops.length - 1, 'source_ref']] }];
}

/** Where its writer sees what he has written: on the open tab, or on that of its area. */
export function tabShowing({ area, check }: Draft, open: PartTab): PartTab {
  const tab = PART_AREA_TAB[area];
  const isShown = open === tab || ['genel', 'gecmis'].includes(open) || (open === 'kalite' && check !== '');
  return isShown ? open : tab;
}
