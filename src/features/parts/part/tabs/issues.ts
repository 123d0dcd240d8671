import { t } from '@/core/texts';
import type { PartFacts } from '../facts';
import type { PartDetail, PartNcr } from '../records';
import { PART_AREA_TAB, PART_AREAS, PART_NCR_STATES, type PartTab } from '../tables';
import { assignedText, dotted, dueText, viaText } from './words';

export type OpenIssue = {
  label: string;
  tone: 'late' | 'prog';
  text?: string | null;
  at?: string | null;
  who?: string | null;
  /** Where more is said about it. */
  tab: PartTab;
};

/** Everything about the part that somebody still has to settle. */
export function openIssues({ unit, ncr }: PartDetail, facts: PartFacts): OpenIssue[] {
  const { openDef, openNcr, relNcr, openNok, openIns } = facts;
  return [
    ...openDef.map(({ id, body, created_at, created_by }) => ({
      label: dotted(ncr[`fr:${id}`]?.code, t('Eksik — açık')),
      tone: 'late' as const,
      text: body,
      at: created_at,
      who: created_by,
      tab: 'kalite' as const,
    })),
    ...openNcr.map(({ id, seq, result_note, done_at, done_by }) => ({
      label: ncrText(ncr[`insp:${id}`]),
      tone: 'late' as const,
      text: dotted(`D-${seq}`, result_note),
      at: done_at,
      who: done_by,
      tab: 'kalite' as const,
    })),
    ...relNcr.map(({ code, via, text }) => ({
      label: dotted(code, viaText(unit, via)),
      tone: 'late' as const,
      text,
      tab: 'kalite' as const,
    })),
    ...openNok.map(({ area, body, photos, created_at, created_by }) => ({
      label: dotted(t('Uygun değil'), t(PART_AREAS[area] ?? area)),
      tone: 'late' as const,
      text: body || t('{n} fotoğraf', { n: photos.length }),
      at: created_at,
      who: created_by,
      tab: area === 'general' ? 'kalite' : (PART_AREA_TAB[area] ?? 'kalite'),
    })),
    ...openIns.map(inspection => ({
      label: t('D-{n} · açık', { n: inspection.seq }),
      tone: 'prog' as const,
      text: dotted(assignedText(inspection), dueText(inspection)),
      at: inspection.created_at,
      tab: 'kalite' as const,
    })),
  ];
}

const ncrText = ({ code = '', status = '' }: Partial<PartNcr> = {}) =>
  dotted(code, t(PART_NCR_STATES[status]?.[0] ?? status));
