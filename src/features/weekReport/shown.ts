import { fmtD, fmtDT } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import type { ReportSection } from './records';
import {
  type ProgressReportData,
  REPORT_LANGS,
  type ReportKind,
  type ReportLang,
  type ReportWeek,
  type SendingEntry,
} from './records';

export const langName = (lang: ReportLang) => wt(`rk.lang_${lang}`);

type Texts = Pick<ProgressReportData, 'texts' | 'auto_sum'>;

/** A week's texts by language, and the photos left out. All its reports share them. */
export type WeekTexts = Record<`${'sum' | 'next'} ${ReportLang}`, string> & { phx: string[] };

/** As they are stored; without a summary the one that the server wrote itself. */
export const storedTexts = ({ texts, auto_sum }: Texts) =>
  ({
    ...Object.fromEntries(
      REPORT_LANGS.flatMap(lang => [
        [`sum ${lang}`, texts.sum[lang] || auto_sum[lang] || ''],
        [`next ${lang}`, texts.next[lang] ?? ''],
      ]),
    ),
    phx: texts.phx,
  }) as WeekTexts;

type TextSave = { lang: ReportLang; sum?: string; next?: string; phx?: string[] };

/**
 * One request for each language that something was typed in, and one for the photos. Others write in the same report:
 * what wasn't changed isn't sent. An empty summary stands for the automatic one.
 */
export function textSaves({ phx, ...typed }: Partial<WeekTexts>, report: Texts, shown: ReportLang): TextSave[] {
  const saves = REPORT_LANGS.flatMap<TextSave>(lang => {
    // Who saves an outdated summary as it stands says that it still holds.
    const confirmed = lang === shown && report.texts.stale[lang] ? report.texts.sum[lang] : undefined;
    const sum = typed[`sum ${lang}`] ?? confirmed;
    const next = typed[`next ${lang}`];
    if (sum === undefined && next === undefined) return [];
    return { lang, sum: sum && sum === report.auto_sum[lang] ? '' : sum, next };
  });
  return phx ? [...saves, { lang: shown, phx }] : saves;
}

export const reportWeekText = ({ yr, kw, mon = '' }: ReportWeek & { mon?: string }) =>
  wt('ir.week_o', { k: kw, y: yr, d: fmtD(mon) }).replace(/\s*·?\s*$/, '');

/** Who can get the report: also those who still do, but are no longer among the contacts. */
export function recipientsOf({ customer, auto }: Pick<ProgressReportData, 'customer' | 'auto'>) {
  const contacts = customer.contacts.filter(({ email }) => email);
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
    d: fmtDT(created_at),
    w: status === 'fail' ? `${way} · ${wt('ir.log.fail')}` : way,
    l: lang.toUpperCase(),
    to: to_list || by_name || '',
  });
}
