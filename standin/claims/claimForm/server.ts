import type { Context } from 'hono';
import type { NtClaimForm, RateRow } from '@/features/claims/claimForm/records';
import { clientOf } from '../../customers/customers';
import { siteRateOf } from '../../finance/finances';
import { revisions } from '../../parts/revisions';
import { crewOf } from '../../people/people';
import { tradeIn, trades } from '../../people/records';
import { isOver } from '../../projects/over';
import { type Actions, type Env, type Pages, projectId, refuse } from '../../protocol';
import { HALL } from '../../sample/projects';
import { store } from '../../store';
import { sum } from '../../sum';
import type { Words } from '../../words';
import { log, rightsIn, tellManagement } from '../desk';
import { otherClaims } from '../otherClaims';

/** What an hour costs on a claim, as somebody has saved it for a project. */
export const rates = store((_, pid: number): RateRow[] =>
  pid === HALL
    ? [
        { label: 'erector', rate: 52 },
        { label: 'crane', rate: 0 },
      ]
    : [],
);

const NEW_CLAIM: Words = ['Yeni ek iş yazıldı', 'Neuer Nachtrag geschrieben', 'New change order written'];

const COMPLETED = 'Proje tamamlandı: artık ek iş yazılamaz.';

function writing(c: Context<Env>) {
  const pid = projectId(c) || refuse('Proje bulunamadı', 404);
  // Not 403, which reads as if it were a matter of his role.
  if (isOver(c.var.state, pid)) refuse(COMPLETED, 409);
  if (!rightsIn(c.var.state, c.var.user, pid).nt_write) refuse('Bu işlem için yetkiniz yok.', 403);
  return pid;
}

const reports: Actions = {
  get_project(c) {
    const pid = writing(c);
    const { name, number } = c.var.state.projects.find(({ id }) => id === pid) ?? {};
    return { client: clientOf(c.var.state, pid)?.name, name, number };
  },
  get_projects(c) {
    const { state, user } = c.var;
    const own = state.projects.filter(({ id, completed }) => user.projects.includes(id) && !completed);
    return own.map(({ id, name, number }) => ({ id, name, number }));
  },
  get_workers: c => crewOf(c.var.state, writing(c), 'site').map(({ name, trade }) => ({ name, role_name: trade })),
  rates_get: c => rates(c.var.state, writing(c)),
  async rates_save(c) {
    const pid = writing(c);
    const { rates: sent } = await c.req.json();
    const all = rates(c.var.state, pid);
    all.splice(0, all.length, ...sent.map(({ label, rate }: RateRow) => ({ label, rate })));
    return { ok: true };
  },
  nt_get(c) {
    const row = otherClaims(c.var.state, writing(c)).find(({ id }) => id === c.req.query('id'));
    return row ? { data: row.data ?? { description: row.title, claimNo: row.no } } : { error: 'Bulunamadı.' };
  },
  async nt_save(c) {
    const pid = writing(c);
    const { id, claim_no, title, claim_date, total_amount, html, data } = await c.req.json();
    const all = otherClaims(c.var.state, pid);
    const fields = { no: claim_no, title, date: claim_date, amount: total_amount, html, data: data as NtClaimForm };
    const known = all.find(row => row.id === id);
    const next = `nr-${Math.max(0, ...all.map(row => Number(String(row.id).replace('nr-', '')))) + 1}`;
    if (known) Object.assign(known, fields);
    else {
      const row = { src: 'nr', kind: 'nr', currency: 'EUR', approved: 0, status: 'draft', id: next } as const;
      all.push({ ...row, ...fields });
      tellManagement(c, { title: NEW_CLAIM, body: title, route: `/nachtrag.php?pid=${pid}&id=${next}` });
    }
    log(c, `nr:${known?.id ?? next}`, known ? 'edit' : 'new');
    return { ok: true, id: known?.id ?? next };
  },
};

function context(c: Context<Env>) {
  const { state } = c.var;
  const pid = writing(c);
  const names = trades(state).map(key => [
    key,
    { tr: tradeIn('tr', key), de: tradeIn('de', key), en: tradeIn('en', key) },
  ]);
  return {
    trades: Object.fromEntries(names),
    report_lang: clientOf(state, pid)?.report_lang ?? '',
    rates: { default: siteRateOf(state, pid), workers: {} },
  };
}

const partRevisions: Actions = {
  /** A revision as a claim: the hours that it costs. */
  get(c) {
    const pid = writing(c);
    const revision =
      revisions(c.var.state, pid).find(({ id }) => id === Number(c.req.query('id'))) ?? refuse('Bulunamadı.', 404);
    const hours = sum(revision.lines, ({ extra_hours }) => extra_hours);
    return {
      rev: {
        id: revision.id,
        nt_prefill: {
          claimNo: '',
          description: [revision.description, ...revision.lines.map(({ text }) => text)].join('\n'),
          workers: hours ? [{ name: '', pos: 'fitter', hrs: hours, rate: siteRateOf(c.var.state, pid) }] : [],
          materials: [],
        },
      },
    };
  },
  async nt_link(c) {
    const { id, claim_no } = await c.req.json();
    const revision = revisions(c.var.state, writing(c)).find(each => each.id === Number(id));
    for (const line of revision?.lines ?? []) line.nachtrag_ref = claim_no;
    return { ok: true };
  },
};

export const pages: Pages = {
  '/reports.php': reports,
  '/api/claims.php': { nt_ctx: context },
  '/api/partrev.php': partRevisions,
};
