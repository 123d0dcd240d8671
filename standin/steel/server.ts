import { Hono } from 'hono';
import { actions, type Env } from '../protocol';
import { getAll } from './base';
import { speed } from './overview';
import { clientPage, projectReport } from './pages';
import * as parts from './parts';
import { setup } from './portal';
import { keepSnapshot, productivity, progressHistory, saveProgress } from './progress';
import { rightsOf } from './rights';
import { steps } from './steps';

const steelActions = actions(
  {
    steel_get_all: getAll,
    steel_save_progress: saveProgress('pos'),
    steel_save_group_progress: saveProgress('group'),
    steel_productivity: productivity,
    steel_progress_history: progressHistory,
    steel_tracking_snapshot: keepSnapshot,
    steel_save_positions: parts.savePositions,
    steel_save_group: parts.saveGroup,
    steel_save_product_types: parts.saveTypes,
    steel_reclassify_types: parts.reclassify,
    steel_assign_stage: parts.assignStage,
    steel_apply_rozuve: parts.applyRozuve,
    steel_save_stueckliste: parts.saveList,
  },
  'action',
);

/** The steel of projects: parts, work steps, progress, the board and the customer's access. */
export const steel = new Hono<Env>()
  .all('/api.php', (c, next) => (c.req.query('action')?.startsWith('steel_') ? steelActions(c) : next()))
  .all('/api/steps.php', steps)
  .all('/api/setup.php', setup)
  .all('/api/speed.php', speed)
  .get('/client.php', clientPage)
  .get('/project.php', (c, next) => (/^(prog|verim)$/.test(c.req.query('tab') ?? '') ? projectReport(c) : next()))
  .all(
    '/api/app_modules.php',
    actions({
      shipping({ var: { user } }) {
        const { edit = false, pack = false, receive = false } = rightsOf(user);
        return { can: { pack, receive, any: edit } };
      },
    }),
  );
