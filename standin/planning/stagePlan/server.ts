import type { StageBody } from '@/features/planning/stagePlan/form';
import { type Pages, projectId, refuse } from '../../protocol';
import { steelToEdit } from '../../steel/request';
import { moveHours } from '../stageFigures';
import { codeOf, deleteStage, saveStage, stageOf } from '../stages';

/** The server runs without the app's modules. */
const isDay = (day: string) => /^\d{4}-\d\d-\d\d$/.test(day) && !Number.isNaN(Date.parse(day));

type CrewBody = { stage: string; area: string; worker_ids: string[] };

/** The older stage plan; parts get their stage by `steel_assign_stage`. */
export const pages: Pages = {
  '/api.php': {
    async steel_save_stage(c) {
      const steel = steelToEdit(c, 'plan');
      const { id, ...stage } = (await c.req.json<StageBody>()).stage;
      const { code, start_date: from, end_date: to } = stage;
      const old = steel.stages.find(each => codeOf(each.id) === codeOf(id));
      if (id && !old) refuse('Bulunamadı.', 404);
      if (!code.trim()) refuse('Aşama kodu boş olamaz');
      if ([from, to].some(day => day && !isDay(day))) refuse('Bulunamadı.', 404);
      if (from && to && to < from) refuse('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.');
      const isTaken = steel.stages.some(each => each !== old && codeOf(each.code).toLowerCase() === code.toLowerCase());
      if (isTaken) refuse('Bu kodda bir aşama zaten var.');
      if (old) moveHours(c.var.state, projectId(c), codeOf(old.code), code);
      return { ok: true, id: saveStage(steel, id, stage).stage.id };
    },
    async steel_delete_stage(c) {
      const steel = steelToEdit(c, 'plan');
      const { code } = await c.req.json<{ code: string }>();
      deleteStage(steel, stageOf(steel, code) ?? refuse('Bulunamadı.', 404));
      return { ok: true };
    },
    /** The whole crew of an area. */
    async steel_assign_stage_workers(c) {
      const steel = steelToEdit(c, 'plan');
      const { stage, area, worker_ids } = await c.req.json<CrewBody>();
      if (!stageOf(steel, stage) || !/^(imalat|montaj)$/.test(area)) refuse('Bulunamadı.', 404);
      const others = steel.crews.filter(worker => worker.stage_code !== codeOf(stage) || worker.area !== area);
      steel.crews = [...others, ...worker_ids.map(worker_id => ({ stage_code: codeOf(stage), area, worker_id }))];
      return { ok: true };
    },
  },
};
