import type { StoredAnswer } from '@/features/setup/checklist/records';
import type { Area } from '@/steel/records';
import { certTypes } from '../../people/certTypes';
import { addRequirement, dropRequirement, requirements } from '../../people/requirements';
import { type Pages, projectId, refuse } from '../../protocol';
import { portal } from '../portal';
import { addRoom, marked, stepsOf } from '../record';
import { setupToEdit } from '../rights';
import { mayPlan, planHeads } from './manpower';
import { answer, answersOf } from './questions';
import { checklistOf } from './record';

addRoom({
  done: {
    questions: (state, pid) => Object.keys(answersOf(state, pid)).length > 0,
    certs: (state, pid) => requirements(state, pid).length > 0,
    manpower: (state, pid) => state.steel(pid).manpower.length > 0,
    client: (state, pid) => state.steel(pid).links.some(link => link.state === 'active'),
  },
});

type NewRequirement = { cert_code: string; area: Area; min_count: string; scope: 'all' | 'some' };

export const pages: Pages = {
  '/api/setup.php': {
    ...portal,
    get: checklistOf,
    async mark(c) {
      setupToEdit(c);
      const { key } = await c.req.json<{ key: string }>();
      const { state } = c.var;
      const step = stepsOf(state, projectId(c)).find(each => each.key === key);
      if (!step || step.required) refuse('Bulunamadı.', 404);
      marked(state, projectId(c)).add(key);
      return checklistOf(c);
    },
    async save_answers(c) {
      setupToEdit(c);
      const { answers } = await c.req.json<{ answers: Record<string, StoredAnswer> }>();
      answer(c.var.state, projectId(c), answers);
      return checklistOf(c);
    },
    async req_add(c) {
      setupToEdit(c);
      const { cert_code, area, min_count, scope } = await c.req.json<NewRequirement>();
      const { state } = c.var;
      if (!certTypes(state).some(({ code }) => code === cert_code)) refuse('Sertifika türünü seçin.');
      const min = scope === 'all' ? 1 : Number(min_count);
      if (!(min > 0)) refuse('Kişi sayısını yazın.');
      const terms = { scope: scope === 'all' ? ('all' as const) : ('min' as const), min, trades: [] };
      addRequirement(state, projectId(c), { cert_code, area, source: 'manual', ...terms });
      return checklistOf(c);
    },
    async req_delete(c) {
      setupToEdit(c);
      const { cert_code, area } = await c.req.json<{ cert_code: string; area: Area }>();
      dropRequirement(c.var.state, projectId(c), cert_code, area);
      return checklistOf(c);
    },
    async save_manpower(c) {
      const pid = projectId(c);
      const { area, weeks } = await c.req.json<{ area: Area; weeks: Record<string, number> }>();
      if (!mayPlan(c.var.state, c.var.user, pid, area)) refuse('Bu işlem için yetkiniz yok.', 403);
      planHeads(c.var.state.steel(pid), area, weeks);
      return checklistOf(c);
    },
  },
};
