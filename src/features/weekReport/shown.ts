import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { type Drafts, only, reportKey } from './drafts';
import {
  type ProgressReportData,
  REPORT_LANGS,
  type ReportKind,
  type ReportLang,
  type ReportWeek,
  type SendingEntry,
} from './records';
import type { ReportSection } from './sections';

export const langName = (lang: ReportLang) => wt(`rk.lang_${lang}`);

type Texts = Pick<ProgressReportData, 'texts' | 'auto_sum'>;

/** What stands in a report: the user's drafts, else what is stored, else what the server wrote itself. */
export const shownTexts = ({ texts, auto_sum }: Texts, drafts: Drafts, report: string, lang: ReportLang) => ({
  sum: drafts[`sum ${report} ${lang}`] ?? (texts.sum[lang] || auto_sum[lang] || ''),
  next: drafts[`next ${report} ${lang}`] ?? texts.next[lang] ?? '',
  phx: drafts[`phx ${report}`] ?? texts.phx ?? [],
});

/**
 * One request for each language that something was typed in, the given one first and in any case, and the drafts that
 * it brings to the server. An empty summary stands for the automatic one.
 */
export function textSaves(D: Texts, drafts: Drafts, week: ReportWeek, kind: ReportKind, lang: ReportLang) {
  const report = reportKey(week, kind);
  const typed = (each: ReportLang) => only(drafts, [`sum ${report} ${each}`, `next ${report} ${each}`]);
  const others = REPORT_LANGS.filter(each => each !== lang && Object.keys(typed(each)).length);
  return [lang, ...others].map(each => {
    const { yr, kw } = week;
    const { sum, next, phx } = shownTexts(D, drafts, report, each);
    return {
      body: { kw, yr, lang: each, sum: sum === (D.auto_sum[each] ?? '') ? '' : sum, next, phx },
      sent: { ...typed(each), ...only(drafts, [`phx ${report}`]) } as Drafts,
    };
  });
}

export const weekText = ({ yr, kw, mon = '' }: ReportWeek & { mon?: string }) =>
  wt('ir.week_o', { k: kw, y: yr, d: fmtD(mon) }).replace(/\s*·?\s*$/, '');

/** Who can get the report: also those who still do, but are no longer among the contacts. */
export function recipientsOf({ customer, auto }: Pick<ProgressReportData, 'customer' | 'auto'>) {
  const contacts = (customer.contacts ?? []).filter(({ email }) => email);
  const isKnown = (address: string) => contacts.some(({ email }) => email === address);
  const former = (auto?.to ?? []).filter(address => !isKnown(address));
  return [...contacts, ...former.map(email => ({ name: '', email }))];
}

type Printed = {
  pid: number;
  week: ReportWeek;
  kind: ReportKind;
  lang: ReportLang;
  secs: readonly ReportSection[];
};

/** The platform's page of the report, and what it is to do with it: the recipients are those of `sendnow`. */
export function reportPage(
  { pid, week, kind, lang, secs }: Printed,
  job: 'pdf' | 'mail' | 'sendnow',
  to: readonly string[] = [],
) {
  const { kw, yr } = week;
  const recipients = job === 'sendnow' ? `&to=${encodeURIComponent(to.join(','))}` : '';
  const query = `pid=${pid}&kw=${kw}&yr=${yr}&mode=${kind}&lang=${lang}&secs=${secs.join(',')}${recipients}`;
  return `/ilerleme_raporu.php?${query}#${job}`;
}

export function logLine({ period, created_at, kind, status, lang, to_list, by_name }: SendingEntry) {
  const way = wt(`ir.log.${kind}`);
  return wt('ir.log_row', {
    k: Number(period.slice(5)),
    d: `${fmtD(created_at)} ${created_at.slice(11, 16)}`,
    w: status === 'fail' ? `${way} · ${wt('ir.log.fail')}` : way,
    l: lang.toUpperCase(),
    to: to_list || by_name || '',
  });
}
