import { fmtD, fmtDM } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { groupCompany } from '@/shared/rich/companies';
import type { AbsencePeriod, CertWarning, DayRecord, DayWorker } from '../records';

/** "Krank 03.05. – 06.05." */
export const absenceText = ({ kind, from, to }: AbsencePeriod) =>
  `${wt(kind === 'sick' ? 'day.abs_sick' : 'day.abs_leave')} ${[...new Set([fmtDM(from), fmtDM(to)])].join(' – ')}`;

export const certText = ({ items }: CertWarning) =>
  items
    .map(({ name, missing, until }) =>
      missing ? wt('day.cert_missing', { c: name }) : wt('day.cert_expired', { c: name, d: fmtD(until) }),
    )
    .join(', ');

/** Asks before someone counts as present who is away, lacks a certificate or belongs to the other company. */
export async function presentOk({ absent, cert_warn }: DayRecord, worker: DayWorker): Promise<boolean> {
  const { worker_id, name, other, site } = worker;
  const cert = cert_warn[worker_id];
  const away = absent[worker_id]?.[0];
  const warnings = [
    cert?.level === 'bad' && wt('day.w_cert', { n: name, c: certText(cert) }),
    away && wt('day.w_abs', { n: name, a: absenceText(away) }),
    other && wt('day.w_other_site', { n: name, s: groupCompany(site) }),
  ].filter(Boolean);
  return !warnings.length || confirm(wt('day.w_title'), warnings.join(' '), wt('day.w_add'));
}
