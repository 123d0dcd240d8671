import type { Context } from 'hono';
import type { SetupBudget } from '@/features/setup/budget/records';
import { stamp } from '../../days';
import { finances, setShare, shareNotice, USUAL_SHARE } from '../../finance/finances';
import { seesMoney } from '../../finance/rights';
import { notify } from '../../notifications/notifications';
import { isManager } from '../../projects/projectList';
import { type Env, type Pages, projectId, refuse } from '../../protocol';
import type { Account } from '../../state';
import { store } from '../../store';
import { textIn } from '../../texts/serverTexts';
import { isCut } from '../../users/rights';
import { addRoom, setupRecord } from '../record';
import { openToEdit, refuseCompleted } from '../rights';

const asked = store((_, __: number) => ({ at: '' }));

const maySet = (user: Account) => seesMoney(user) && isManager(user) && !isCut(user, 'setup');

function budgetOf(c: Context<Env>): SetupBudget {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { share, contract } = finances(state, pid);
  return {
    set: share,
    suggest: USUAL_SHARE,
    ...(seesMoney(user) && { bed: contract }),
    w: maySet(user),
    steel_fab: state.steel(pid).scope !== 'site',
    asked: asked(state, pid).at,
  };
}

addRoom({
  fields: c => ({ budget: budgetOf(c) }),
  done: { budget: (state, pid) => finances(state, pid).share !== null },
});

export const pages: Pages = {
  '/api/kurulum.php': {
    async budget_save(c) {
      refuseCompleted(c);
      if (!maySet(c.var.user)) refuse('Bu işlem için yetkiniz yok.', 403);
      const { pay } = await c.req.json<{ pay: string }>();
      const share = Number(pay.replace(',', '.'));
      if (!(share > 0 && share <= 100)) refuse(textIn(c.var.user.lang, 'kur.budget.err_val'));
      setShare(c.var.state, projectId(c), share);
      return setupRecord(c);
    },
    budget_ask(c) {
      openToEdit(c);
      const { state, user } = c.var;
      const pid = projectId(c);
      const able = state.users.filter(each => each !== user && maySet(each) && each.projects.includes(pid));
      notify(state, able, {
        type: 'task',
        title: ['Bütçe oranı bekleniyor', 'Budgetanteil wird gebraucht', 'Budget share needed'],
        body: user.name,
        pid,
        route: `/project_setup.php?pid=${pid}&step=budget`,
        of: shareNotice(pid),
      });
      asked(state, pid).at = stamp();
      return { ...setupRecord(c), sent: able.length > 0 };
    },
  },
};
