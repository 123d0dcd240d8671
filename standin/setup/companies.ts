import { filesOf } from '../projects/office';
import { store } from '../store';
import { COMPANIES } from '../users/companies';

// firmsOf(state, pid)      who holds a project ("joint" for both), whose workshops fabricate, and who erects:
//                          change it in place

export const firmsOf = store((state, pid: number) => {
  const name = filesOf(state).find(({ entry }) => entry.id === pid)?.company;
  const owner = Object.keys(COMPANIES).find(code => COMPANIES[code] === name) ?? 'tavik_tr';
  return { owner, fab_sites: [owner], mont: owner };
});
