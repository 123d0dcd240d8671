import { readFile } from 'node:fs/promises';
import type { BomReply } from '@/features/purchasing/request/records';
import { addDays, today } from '../days';
import { fieldReports } from '../parts/fieldReports';
import { need } from '../parts/rights';
import { type Pages, projectId, refuse } from '../protocol';
import { sum } from '../sum';
import { changes } from './changes';
import { create } from './create';
import { keepFiles, sendFile } from './files';
import { missing } from './missing';
import { addPurchase, grouped, isUnderWay, purchases } from './purchases';
import { fileOf, receipt } from './receipt';
import type { Purchase } from './records';
import { registerChanges } from './registerChanges';
import { mayBuy, needRight, scopeOf, visit } from './rights';
import { boot, detail, versionOf } from './shown';
import { spend } from './spend';
import { tellNew } from './told';

/** As somebody asks for it who is missing something. */
type QuickForm = Pick<Purchase, 'title' | 'unit' | 'source_ref'> & { qty: number | null; description?: string };

export const pages: Pages = {
  '/api/buy.php': {
    boot: c => boot(scopeOf(c, 'purchase')),
    ver: c => ({ ver: versionOf(scopeOf(c).rows) }),
    get: c => detail(visit(c, c.req.query('id'))),
    create,
    upload(c) {
      if (!mayBuy(c.var.user, 'create')) refuse('p5.err.perm', 403);
      return keepFiles(c);
    },
    file: c => sendFile(c, fileOf(c)),
    /** What the parts lists of a project need, by profile. */
    bom(c): BomReply {
      const { state, user, pid } = scopeOf(c);
      needRight(user, 'bom');
      const { positions } = state.steel(pid);
      const byProfile = grouped(positions, ({ profile, material }) => [profile, material].join('|'));
      const lines = [...byProfile].map(([key, parts]) => {
        const [profile = '', grade = ''] = key.split('|');
        const total = (value: 'length_mm' | 'weight_unit_kg') =>
          sum(parts, part => Number(part.qty) * Number(part[value]));
        return {
          profile,
          grade,
          pcs: sum(parts, ({ qty }) => qty),
          m: total('length_mm') / 1000,
          kg: total('weight_unit_kg'),
        };
      });
      return { lines: lines.sort((a, b) => b.kg - a.kg) };
    },
    ...changes,
    ...receipt,
    ...spend,
    ...registerChanges,
  },
  '/api/purchasing.php': {
    async save(c) {
      const { state, user } = c.var;
      const pid = projectId(c);
      need(c, 'comment');
      const { title, description: desc, unit, qty, source_ref } = await c.req.json<QuickForm>();
      // One for a defect, however often its phone sends it; another once that is refused.
      const known = purchases(state, pid).find(
        row => source_ref && row.source_ref === source_ref && (isUnderWay(row) || row.st === 'recv'),
      );
      const who = { by: user.name, by_id: user.id, at: today(), need: addDays(today(), 7) };
      const form = { title, desc, unit, qty, source_ref, ...who, pid, dest: 'site' } as const;
      const row = known ?? addPurchase(state, form, user.name);
      if (!known) tellNew({ state, user, row });
      const { id: seq, no } = row;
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
  '/api/ncr.php': missing,
};
