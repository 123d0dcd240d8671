import type { Context } from 'hono';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import type { CoCode } from '@/shared/rich/records';
import { portfolioOf } from '../../home/portfolio';
import { docPage, homePage } from '../../pages';
import type { Env, Pages } from '../../protocol';
import { COMPANIES } from '../../users/companies';
import { speech } from '../../words';
import { filesOf } from '../office';
import { projectList } from '../projectList';

/** `/projects.php`: the running projects on paper. */
function printedProjects(c: Context<Env>) {
  const { lang, say } = speech(c.var.user.lang);
  return docPage(c, { lang, title: say('Projeler', 'Projekte', 'Projects'), land: true, html: projectTable(c) });
}

/** `/home.php`: the way into the platform, or with `desktop` the figures of the group or of one company on paper. */
function home(c: Context<Env>) {
  const { desktop, co = '' } = c.req.query();
  if (!desktop) return homePage(c);
  const { state, user } = c.var;
  const words = speech(user.lang);
  const company = COMPANIES[co as keyof typeof COMPANIES];
  const figures = portfolioOf(state, user, words, co as CoCode)?.kpis ?? [];
  return docPage(c, {
    lang: user.lang,
    title: words.say('Portföy', 'Portfolio', 'Portfolio'),
    sub: company,
    land: true,
    html:
      reportFigures(
        figures.map(({ label, v, sub, bad }) => ({ label, value: { html: String(v) }, note: sub, isBad: bad })),
      ) + projectTable(c, company),
  });
}

function projectTable(c: Context<Env>, company?: string) {
  const { state, user } = c.var;
  const { say } = speech(user.lang);
  const companies = new Map(filesOf(state).map(file => [file.entry.id, file.company]));
  const projects = projectList(state, user).active.filter(({ id }) => !company || companies.get(id) === company);
  return reportTable({
    columns: [
      { head: say('No', 'Nr.', 'No.') },
      { head: say('Proje', 'Projekt', 'Project'), width: '32%' },
      { head: say('Aşama', 'Phase', 'Phase') },
      { head: say('İlerleme', 'Fortschritt', 'Progress'), look: 'n' },
      { head: 'Plan', look: 'n' },
      { head: say('Bitiş', 'Ende', 'End') },
      { head: say('Durum', 'Stand', 'State') },
    ],
    rows: projects.map(({ no, name, sub, phase, prog, end, chip }) => [
      no,
      [name, sub].filter(Boolean).join(' · '),
      phase,
      prog?.txt,
      prog?.plan_txt?.replace('Plan ', ''),
      [end?.plan, end?.fc].filter(Boolean).join(' · '),
      chip?.[1],
    ]),
  });
}

export const pages: Pages = { '/projects.php': printedProjects, '/home.php': home };
