import type { Context } from 'hono';
import { reportFigures, reportTable } from '@/shared/report/reportBody';
import { today } from '../days';
import { docPage } from '../pages';
import type { Env } from '../protocol';
import { textIn } from '../texts/serverTexts';
import { speech } from '../words';
import { listOf } from './desk';
import { incidentOf, trainingOf } from './rights';
import { shownIncident, shownTraining } from './shown';

/** `/hse.php`: an incident, the people of a training with room to sign, or the month in figures. */
export function paper(c: Context<Env>) {
  const { tab, id, month } = c.req.query();
  return month ? monthPaper(c) : tab === 'tr' ? attendance(c, id) : incidentReport(c, id);
}

const facts = (rows: [label: string, value: string | number | null | undefined][]) =>
  reportTable({ columns: [{ width: '30%' }, {}], rows: rows.filter(([, value]) => value) });

function incidentReport(c: Context<Env>, id?: string) {
  const incident = shownIncident(c.var, incidentOf(c, id));
  const { lang, date } = speech(c.var.user.lang);
  const text = (key: string) => textIn(lang, `hse.${key}`);
  const { code, kind, project, date: day, time, area, location, person_name, actions } = incident;
  const when = time && time !== '00:00' ? `${date(day)} ${time}` : date(day);
  const person = [person_name, incident.person_company].filter(Boolean).join(' · ');
  const steps = reportTable({
    columns: [{ head: text('actions') }, { head: text('act_owner'), width: '25%' }, { head: text('act_due') }, {}],
    rows: actions.map(({ text: what, owner_name, due_on, done_at }) => [
      what,
      owner_name,
      date(due_on ?? ''),
      done_at && `✓ ${date(done_at)}`,
    ]),
  });
  return docPage(c, {
    lang,
    title: `${code} · ${text(`kind.${kind}`)}`,
    sub: project,
    html:
      facts([
        [text('date'), when],
        [text('location'), [text(`area.${area}`), location].filter(Boolean).join(' · ')],
        [text('person'), person],
        [text('description'), incident.description],
        [text('injury'), incident.injury],
        [text('lost_days'), kind === 'accident' ? incident.lost_days : ''],
        [text('measures'), incident.immediate_measures],
        [text('root'), incident.root_cause],
        [text('witnesses'), incident.witnesses],
      ]) + (actions.length ? steps : ''),
    sign: [text('sign_hse'), text('sign_site')],
  });
}

/** Blank lines are for who comes without having been asked. */
const SPARE = 5;

function attendance(c: Context<Env>, id?: string) {
  const training = shownTraining(c.var, trainingOf(c, id));
  const { lang, date } = speech(c.var.user.lang);
  const text = (key: string) => textIn(lang, `hse.${key}`);
  const { code, topic, title, project, held_on, start_time, trainer, location, content, people } = training;
  const names = people.map(({ name, company, trade }) => [name, [company, trade].filter(Boolean).join(' · ')]);
  const list = reportTable({
    columns: [
      { width: '6%', look: 'n' },
      { head: text('att_name'), width: '32%' },
      { head: text('company'), width: '30%' },
      { head: text('att_sign') },
    ],
    rows: [...names, ...Array.from({ length: SPARE }, () => ['', ''])].map((cells, i) => [i + 1, ...cells, '']),
  });
  return docPage(c, {
    lang,
    title: title || text(`topic.${topic}`),
    sub: [code, project].filter(Boolean).join(' · '),
    html: `${facts([
      [text('date'), [date(held_on), start_time].filter(Boolean).join(' ')],
      [text('trainer'), trainer],
      [text('location'), location],
      [text('content'), content],
    ])}${list}`,
    sign: [text('trainer')],
  });
}

function monthPaper(c: Context<Env>) {
  const { stats, projects } = listOf(c);
  const { lang, figure, date } = speech(c.var.user.lang);
  const text = (key: string) => textIn(lang, `hse.${key}`);
  const { headline, trainings_month } = stats;
  return docPage(c, {
    lang,
    title: text('mr_title'),
    sub: [date(today()).slice(3), projects.length === 1 && projects[0]?.label].filter(Boolean).join(' · '),
    html:
      reportFigures([
        { label: text('c_days'), value: headline?.days ?? '—' },
        { label: text('s_lti_n'), value: stats.lti_year },
        { label: text('s_lost_sum'), value: stats.lost_days_year },
        { label: text('s_hours'), value: figure(Number(stats.hours_year)) },
        { label: text('s_open_act'), value: stats.open_actions, isBad: !!stats.late_actions },
        { label: text('c_train'), value: trainings_month?.count },
      ]) +
      reportTable({
        columns: [{ head: text('project') }, { head: text('c_days'), look: 'n' }, { head: 'LTI', look: 'n' }],
        rows: stats.projects.map(({ project, days, lti }) => [project, days ?? '—', lti]),
      }),
  });
}
