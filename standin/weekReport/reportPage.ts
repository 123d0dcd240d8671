import type { Context } from 'hono';
import { html } from 'hono/html';
import type { ProgressReportData, ReportLang } from '@/features/weekReport/records';
import { docPage } from '../pages';
import { progressOf } from '../projects/progress';
import { type Env, projectId } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { joined, speech } from '../words';

type Section = (D: ProgressReportData) => ReturnType<typeof html> | string;

/** What the address asks for. The app takes over printing only once the page has loaded. */
const DEEDS = html`<script>
if (location.hash === '#sendnow') fetch(location.search.replace('?', '/api/progrep.php?a=send&'), { method: 'POST' });
if (location.hash === '#pdf') addEventListener('load', () => setTimeout(() => print(), 300));
</script>`;

/** `/ilerleme_raporu.php`: the printed report, with the sections that can be told in a few lines. */
export function reportPage(c: Context<Env>, D: ProgressReportData) {
  const { state } = c.var;
  const { secs = '', kw, yr } = c.req.query();
  const lang = (c.req.query('lang') ?? 'de') as ReportLang;
  const pid = projectId(c);
  const text = (key: string) => textIn(lang, `ir.${key}`);
  const { percent, date } = speech(lang);
  const project = state.projects.find(({ id }) => id === pid);

  const sections: Record<string, Section> = {
    sum: ({ texts, auto_sum }) =>
      html`<div style="white-space:pre-line"><p>${texts.sum[lang] || auto_sum[lang]}</p><p>${texts.next[lang]}</p></div>`,
    kpi() {
      const { pct, plan, end, forecast } = progressOf(state, pid);
      return plan === null
        ? percent(pct)
        : `${percent(pct)} (Plan ${percent(plan)}) · ${date(end)} → ${date(forecast)}`;
    },
    ncr: ({ ncr_pick = [] }) =>
      html`${ncr_pick.filter(({ in_report }) => in_report).map(({ code, label }) => html`<p>${code} ${label}</p>`)}`,
    foto: ({ photos, texts }) =>
      html`${photos
        .filter(({ id }) => !texts.phx.includes(id))
        .map(({ id }) => html`<img width="150" src="/api/progrep.php?a=photo&pid=${pid}&id=${id}"> `)}`,
    sign: ({ sign, party, pm, project: { client } }) =>
      html`<p>${sign?.our_co || party?.name}<br>${sign?.our_name || pm}</p><p>${sign?.cl_co || client}<br>${sign?.cl_name}</p>`,
  };
  const content = secs.split(',').flatMap(key => {
    const section = sections[key];
    return section ? html`<h3>${text(`s.${key}`)}</h3><div>${section(D)}</div>` : [];
  });
  return docPage(c, {
    lang,
    title: textIn(lang, 'page.progrep_t'),
    sub: joined(project?.number, project?.name),
    badge: kw && `${text('week')} ${kw}/${yr}`,
    html: String(html`${content}${DEEDS}`),
  });
}
