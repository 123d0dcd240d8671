import { foldTr } from '@/core/order';
import { t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import type { ProjectFile } from './records';

const KINDS: Record<string, () => string> = {
  cizim: () => t('Çizim'),
  sozlesme: () => t('Sözleşme / Sipariş'),
  liste: () => t('Malzeme / Stückliste'),
  foto: () => t('Fotoğraf'),
  rapor: () => t('Rapor'),
  diger: () => t('Diğer'),
};

export const kindOptions = () => Object.keys(KINDS).map((kind): Option => [kind, kindLabel(kind)]);

/** A kind that has no name here shows as it is. */
export const kindLabel = (kind: string) => KINDS[kind]?.() ?? kind;

export const LARGEST = 15 * 1024 * 1024;

export const filterFiles = (files: ProjectFile[], kind: string, search: string) =>
  files.filter(file => {
    const text = `${file.name} ${file.note ?? ''}`;
    return (!kind || file.kind === kind) && foldTr(text).includes(foldTr(search));
  });
