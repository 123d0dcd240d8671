import { fmtD } from '@/core/dates';
import { toNumber } from '@/core/figures';
import { dotted, fromTo, t } from '@/core/texts';
import { numberText, percentText } from '@/core/written';
import type { FieldReport, PartComment, PartDetail, PartInspection, PartLogEntry, PartShipRef } from '../records';
import { newestFirst } from '../rules';
import { nameIn, PART_AREAS, type PART_HISTORY_KINDS, PART_WORK_AREAS } from '../tables';
import { isShipping, listName, resultText } from './words';
import { stepNames, type WorkDay, workDays } from './workDays';

/** Something that happened to the part. */
export type PartEvent = {
  kind: Exclude<(typeof PART_HISTORY_KINDS)[number][0], ''>;
  /** A time, or a day alone. */
  at?: string | null;
  title: string;
  tone?: 'good' | 'bad';
  who?: string | null;
  /** Beside the time and the name. */
  detail?: string;
  body?: string | null;
  /** How many. */
  photos?: number;
};

/** All that happened to it, the newest first. */
export function partEvents({ comments, reports, inspections, log, steps, work, ship }: PartDetail): PartEvent[] {
  const namesOf = stepNames(steps);
  const events = [
    ...comments.map(ofComment),
    ...reports.flatMap(ofReport),
    ...inspections.flatMap(ofInspection),
    ...log.map(entry => ofProgress(entry, namesOf)),
    ...workDays(work).map(ofWork),
    ...ship.filter(({ ship_date }) => ship_date).map(ofList),
  ];
  return newestFirst(events, timeOf);
}

/** What has only a day stands at its noon. */
const timeOf = ({ at }: PartEvent) => (at?.length === 10 ? `${at} 12:00:00` : at);

const ofComment = ({ check_result, area, body, photos, created_at, created_by }: PartComment): PartEvent => ({
  kind: check_result ? 'check' : 'note',
  at: created_at,
  title: dotted(resultText(check_result), nameIn(PART_AREAS, area)),
  tone: check_result ? (check_result === 'ok' ? 'good' : 'bad') : undefined,
  who: created_by,
  body,
  photos: photos.length,
});

function ofReport(report: FieldReport): PartEvent[] {
  const { kind, body, photos, created_at: at, created_by: who, done_at, done_by, done_note } = report;
  const event = { at, who, body, photos: photos.length };
  if (kind !== 'defect') return [{ ...event, kind: 'note', title: t('Mobil uygulamadan not') }];
  const reported: PartEvent = { ...event, kind, tone: 'bad', title: t('Eksik bildirildi') };
  if (!done_at) return [reported];
  return [reported, { kind, at: done_at, tone: 'good', title: t('Eksik giderildi'), who: done_by, body: done_note }];
}

function ofInspection(inspection: PartInspection): PartEvent[] {
  const { seq: n, status, assigned_by, assigned_to_name, instructions, created_at, photos } = inspection;
  const kind = 'insp';
  const title = t('D-{n} denetimi atandı: {name}', { n, name: assigned_to_name || '?' });
  const assigned: PartEvent = { kind, at: created_at, title, who: assigned_by, body: instructions };
  const { done_at, done_by: who, result_note: body } = inspection;
  const isPassed = status === 'passed';
  if (!done_at || !(isPassed || status === 'failed')) return [assigned];
  const result = isPassed ? t('D-{n} denetimi geçti', { n }) : t('D-{n} denetimi kaldı', { n });
  const tone = isPassed ? 'good' : 'bad';
  return [assigned, { kind, at: done_at, tone, title: result, who, body, photos: photos.length }];
}

function ofProgress(entry: PartLogEntry, namesOf: ReturnType<typeof stepNames>): PartEvent {
  const { step_key, old_pct, new_pct, reason, work_date, changed_at, changed_by } = entry;
  const day = fmtD(work_date);
  return {
    kind: 'prog',
    at: changed_at,
    title: `${namesOf(step_key)}: ${fromTo(percentText(toNumber(old_pct)), percentText(new_pct))}`,
    tone: toNumber(new_pct) >= 100 ? 'good' : undefined,
    who: changed_by,
    detail: day && day !== fmtD(changed_at) ? t('iş günü {date}', { date: day }) : '',
    body: reason,
  };
}

const ofWork = ({ date, area, hours, people }: WorkDay): PartEvent => ({
  kind: 'work',
  at: date,
  title: `${nameIn(PART_WORK_AREAS, area)}: ${t('{h} saat', { h: numberText(hours, 1) })} · ${t('{n} kişi', { n: people.size })}`,
  body: [...people.keys()].join(', '),
});

function ofList(list: PartShipRef): PartEvent {
  const no = listName(list);
  return {
    kind: 'ship',
    at: (list.ship_date ?? '').slice(0, 10),
    title: isShipping(list) ? t('{no} yükleme listesiyle sevk', { no }) : t('Kaplamaya gönderildi ({no})', { no }),
    body: dotted(list.truck, list.firm),
  };
}
