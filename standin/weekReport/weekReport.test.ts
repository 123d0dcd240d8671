import { api } from '@/core/server/client';
import type { ProgressReportData } from '@/features/weekReport/records';
import { mondayOf, today, weekOf } from '../days';
import { standinInTest } from '../inTests';
import { HALL } from '../sample/projects';

test('the week is summed up also when the plan has ended, or when there is none', async () => {
  const { state, signIn } = standinInTest('de');
  await signIn('markus');
  const { yr, kw } = weekOf(mondayOf(today()));
  const summary = async () =>
    (await api<ProgressReportData>(`/api/progrep.php?a=get&pid=${HALL}&yr=${yr}&kw=${kw}`)).auto_sum.de;
  const steel = state.steel(HALL);
  const done = /^In KW \d+ ist das Projekt um \d+,\d Prozentpunkte vorangekommen\. Gesamtfortschritt 69\s%/;
  expect(await summary()).toMatch(done);

  steel.stages = [];
  for (const part of [...steel.groups, ...steel.positions]) {
    Object.assign(part, { plan_start: null, plan_end: null, fab_start: null, fab_end: null, mont_start: null });
  }
  steel.dates = { plan: ['2026-01-05', '2026-06-30'] };
  expect(await summary()).toMatch(new RegExp(`${done.source}, Plan 100\\s%\\.$`));
  steel.dates = {};
  expect(await summary()).toMatch(new RegExp(`${done.source}\\.$`));
});
