import { readFile } from 'node:fs/promises';
import { fieldReports } from '../parts/fieldReports';
import { need } from '../parts/rights';
import { type Pages, projectId } from '../protocol';
import { addDays, today } from '../steel/days';
import { purchases } from './purchases';
import type { Purchase } from './records';

/** As somebody asks for it who is missing something. */
type Form = Pick<Purchase, 'title' | 'unit' | 'source_ref'> & { qty: number | null };

export const pages: Pages = {
  '/api/purchasing.php': {
    async save(c) {
      const { state, user } = c.var;
      const pid = projectId(c);
      need(user, 'comment');
      const { title, unit, qty, source_ref } = await c.req.json<Form>();
      const all = purchases(state, pid);
      // One for a defect, however often its phone sends it.
      const known = all.find(purchase => source_ref && purchase.source_ref === source_ref);
      const seq = known?.id ?? all.length + 1;
      const no = `S-${seq}`;
      if (!known) {
        const who = { by: user.name, at: today(), need: addDays(today(), 7) };
        all.push({ id: seq, no, title, unit, qty: qty ?? 0, ...who, st: 'req', dest: 'site', quotes: [], source_ref });
      }
      const report = fieldReports(state, pid).find(({ id }) => source_ref === `fr:${id}`);
      if (report) report.pr_ref = no;
      return { request: { seq } };
    },
    /** The certificate that came with a delivery; the sample has one for all. */
    async file(c) {
      projectId(c);
      const pdf = await readFile('src/shared/files/fixtures/customer.pdf');
      return c.body(new Uint8Array(pdf), 200, { 'Content-Type': 'application/pdf' });
    },
  },
};
