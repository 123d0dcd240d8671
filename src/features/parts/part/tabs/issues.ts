import { dotted, t } from '@/core/texts';
import type { PartFacts } from '../facts';
import type { PartDetail } from '../records';
import { nameIn, PART_AREA_TAB, PART_AREAS, PART_NCR_STATES, type PartTab, stateIn } from '../tables';
import { assignedText, dueText, viaText } from './words';

export type OpenIssue = {
  label: string;
  tone: 'late' | 'prog';
  text?: string | null;
  at?: string | null;
  who?: string | null;
  /** Where more is said about it. */
  tab: PartTab;
};

const BAD = { tone: 'late', tab: 'kalite' } as const;

/** Everything about the part that somebody still has to settle. */
export function openIssues({ unit, ncr }: PartDetail, facts: PartFacts): OpenIssue[] {
  const { openDef, openNcr, relNcr, openNok, openIns } = facts;
  return [
    ...openDef.map(({ id, body, created_at, created_by }) => ({
      ...BAD,
      label: dotted(ncr[`fr:${id}`]?.code, t('Eksik — açık')),
      text: body,
      at: created_at,
      who: created_by,
    })),
    ...openNcr.map(({ id, seq, result_note, done_at, done_by }) => ({
      ...BAD,
      label: dotted(ncr[`insp:${id}`]?.code, stateIn(PART_NCR_STATES, ncr[`insp:${id}`]?.status).text),
      text: dotted(`D-${seq}`, result_note),
      at: done_at,
      who: done_by,
    })),
    ...relNcr.map(({ code, via, text }) => ({
      ...BAD,
      label: dotted(code, viaText(unit, via)),
      text,
    })),
    ...openNok.map(({ area, body, photos, created_at, created_by }) => ({
      ...BAD,
      label: dotted(t('Uygun değil'), nameIn(PART_AREAS, area)),
      text: body || t('{n} fotoğraf', { n: photos.length }),
      at: created_at,
      who: created_by,
      tab: (area !== 'general' && PART_AREA_TAB[area]) || BAD.tab,
    })),
    ...openIns.map(inspection => ({
      ...BAD,
      tone: 'prog' as const,
      label: t('D-{n} · açık', { n: inspection.seq }),
      text: dotted(assignedText(inspection), dueText(inspection)),
      at: inspection.created_at,
    })),
  ];
}
