import { fmtD } from '@/core/dates';
import { t } from '@/core/texts';
import type { PartComment, PartInspection, PartShipRef, PartUnit } from '../records';

export const resultText = (result: PartComment['check_result']) =>
  result === 'ok' ? t('Uygun') : result === 'nok' ? t('Uygun değil') : t('Not');

export const assignedText = ({ assigned_by, assigned_to_name }: PartInspection) =>
  t('Atayan: {by} · atanan: {to}', { by: assigned_by || '?', to: assigned_to_name || '?' });

export const dueText = ({ due_on }: PartInspection) => !!due_on && t('son tarih {date}', { date: fmtD(due_on) });

/** The other end of an assembly: its position, or the assembly of a position. */
export const viaText = ({ kind }: PartUnit, n?: string | null) =>
  !!n && (kind === 'group' ? t('poz {n}', { n }) : t('grup {n}', { n }));

/** Bound for the site, not for a coater. */
export const isShipping = ({ kind }: PartShipRef) => !kind || kind === 'sevkiyat';

export const listName = ({ no, name }: PartShipRef) => no || name || '—';
