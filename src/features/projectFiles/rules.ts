import { foldTr } from '@/core/order';
import type { Option } from '@/kit/choices';
import { ST } from '@/steel/texts';
import type { ProjectFile } from './records';

const KINDS = ['cizim', 'sozlesme', 'liste', 'foto', 'rapor', 'diger'];

export const kindOptions = () => KINDS.map((kind): Option => [kind, kindLabel(kind)]);

/** A kind that has no name here shows as it is. */
export const kindLabel = (kind: string) => (KINDS.includes(kind) ? ST(`fk_${kind}`) : kind);

export const LARGEST = 15 * 1024 * 1024;

export const filterFiles = (files: ProjectFile[], kind: string, search: string) =>
  files.filter(file => {
    const text = `${file.name} ${file.note ?? ''}`;
    return (!kind || file.kind === kind) && foldTr(text).includes(foldTr(search));
  });
