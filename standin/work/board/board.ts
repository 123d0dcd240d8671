import type { Context } from 'hono';
import type { AwBoard } from '@/features/work/board/records';
import { ncrs } from '../../ncr/ncrs';
import { photos } from '../../photoBrowser/photos';
import { sendPhoto } from '../../photoBrowser/uploads';
import { type Actions, type Env, projectId, refuse } from '../../protocol';
import { checkedSteps } from '../../quality/stages';
import { sum } from '../../sum';
import { keepUpload } from '../../uploads';
import { nameIn } from '../../words';
import { columnsOf } from '../columns';
import { visit } from '../rights';
import { listDue, listRates } from './desk';
import { createNcr, knownOf, listNcrs } from './ncrs';
import { boardParts } from './parts';
import { rates } from './picks';
import { listOwnReports, listReports, readReport, saveReport } from './report';
import { reports } from './reports';
import { boardRights, need } from './rights';
import { saveDates, savePeople, teamOf } from './team';

/** `/api/awform.php`: every piece on its way through the workshop, and its checks. */
export const board: Actions = {
  get: readBoard,
  list(c) {
    const visitor = visit(c);
    const views = { ncr: listNcrs, pending: listDue, rates: listRates, mine: listOwnReports };
    return (views[c.req.query('v') as keyof typeof views] ?? listReports)(visitor);
  },
  async rate_save(c) {
    const visitor = visit(c);
    need(visitor, 'rate');
    const { rate } = await c.req.json<{ rate: number | null }>();
    if (rate === null || !(rate >= 0 && rate <= 100)) return refuse('Oran 0 ile 100 arasında bir sayı olmalı.');
    rates(visitor.state, visitor.pid).rate = rate;
    return { ok: true };
  },
  report: readReport,
  report_save: saveReport,
  async photo_up(c) {
    projectId(c);
    const photo = (await c.req.formData()).get('photo');
    if (!photo || typeof photo === 'string') return refuse('Dosya alınamadı — tekrar deneyin.');
    return { id: keepUpload(c.var.state, photo, c.var.user) };
  },
  photo(c) {
    const { state, pid } = visit(c);
    return sendPhoto(c, c.req.query('id'), () => [
      [...reports(state, pid).values()],
      ncrs(state, pid),
      photos(state, pid),
    ]);
  },
  team: teamOf,
  people_save: savePeople,
  dates_save: saveDates,
  check: knownOf,
  ncr_create: createNcr,
};

function readBoard(c: Context<Env>): AwBoard {
  const visitor = visit(c);
  const { state, pid, steel, user, lock } = visitor;
  const parts = boardParts(visitor);
  const pieces = parts.flatMap(part => part.rows);
  const results = pieces.map(({ q }) => Object.values(q).flatMap(check => (check ? [check.res] : [])));
  const known = steel.stages.map(({ code, name }) => [String(code), name] as const);
  const others = parts.map(({ stage }) => [stage, ''] as const);
  const stages = [...new Map([...others, ...known])]
    .map(([code, name]) => ({ code, name, parts: parts.filter(part => part.stage === code) }))
    .filter(stage => stage.parts.length);
  return {
    stages,
    counts: {
      pos: pieces.length,
      ok: results.filter(each => each.length && each.every(res => res === 'ok' || res === 'na')).length,
      ret: results.filter(each => each.includes('ret')).length,
      due: sum(pieces, piece => piece.due),
    },
    can: boardRights(visitor),
    sample: {
      n: sum(pieces, ({ smp }) => !!smp),
      tot: pieces.length,
      plan: stages.map(({ code, name, parts }) => ({
        stage: name || code,
        picks: String(sum(parts, ({ rows }) => sum(rows, ({ smp }) => !!smp))),
      })),
    },
    rate: rates(state, pid).rate,
    steps: columnsOf(steel)
      .filter(({ area }) => area === 'shop')
      .map(({ key, step }) => ({ key, name: nameIn(step, user.lang) })),
    lock,
    chk: checkedSteps(state, pid),
  };
}
