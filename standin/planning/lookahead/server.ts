import type { LookaheadData } from '@/features/planning/lookahead/records';
import { typeNames } from '../../daily/partList';
import { today } from '../../days';
import { type Pages, projectId, refuse } from '../../protocol';
import { steelOf, steelToEdit } from '../../steel/request';
import { rightsOf } from '../../steel/rights';
import { itemsOf } from './items';
import { notes } from './notes';
import { lookaheadPage } from './page';

const LONGEST_NOTE = 4000;

export const pages: Pages = {
  '/api/lookahead.php': {
    get(c): LookaheadData {
      const { state, user } = c.var;
      const steel = steelOf(c);
      const pid = projectId(c);
      return {
        items: itemsOf(state, pid),
        notes: notes(state, pid),
        type_names: typeNames(steel, user.lang),
        today: today(),
        can_write: rightsOf(state, user, pid).plan === true,
      };
    },
    async note(c) {
      steelToEdit(c, 'plan');
      const { week, note } = await c.req.json<{ week: string; note: string }>();
      if (!/^(\d{4}-\d\d|strategy)$/.test(week)) refuse('Bulunamadı.', 404);
      notes(c.var.state, projectId(c))[week] = note.slice(0, LONGEST_NOTE);
      return { ok: true };
    },
  },
  '/lookahead.php': lookaheadPage,
};
