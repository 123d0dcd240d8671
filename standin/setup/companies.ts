import { filesOf } from '../projects/office';
import { store } from '../store';
import { COMPANIES } from '../users/companies';
import { workshopsOf } from './workshops';

// firmsOf(state, pid)      who holds a project ("joint" for both), whose workshops fabricate, and who erects:
//                          change it in place, the workshops by `setWorkshops` of `daily`

export const firmsOf = store((state, pid: number) => {
  const name = filesOf(state).find(({ entry }) => entry.id === pid)?.company;
  const owner = Object.keys(COMPANIES).find(code => COMPANIES[code] === name) ?? 'tavik_tr';
  return {
    owner,
    mont: owner,
    get fab_sites() {
      const chosen = workshopsOf(state, pid);
      return chosen.length ? chosen : [owner];
    },
  };
});
