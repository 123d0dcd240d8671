import type { Context } from 'hono';
import type { CertGap, CertGapsReply } from '../../src/features/dashboard/records';
import { focusOf } from '../dashboard/focus';
import { type Env, projectId } from '../protocol';
import type { State } from '../state';
import { requestOf } from './certRequests';
import { certName } from './certTypes';
import { certOf, validity } from './people';
import { requirements, standingOf } from './requirements';

// gapsOf(state, pid, lang)     what the people of a project lack of what it asks for

export const gapsOf = (state: State, pid: number, lang?: string): CertGap[] =>
  requirements(state, pid).flatMap(requirement => {
    const { cert_code, area, scope, min } = requirement;
    const { crew, holders, isMet } = standingOf(state, pid, requirement);
    const key = `${area}-${cert_code}`;
    const cert = { cert_name: certName(state, cert_code, lang), area };
    const own = crew.flatMap((person): CertGap[] => {
      const { person_id, name } = person;
      const held = certOf(person, cert_code);
      const kind = held ? validity(held) : 'missing';
      // Of those who needn't all have it, only the loss of another one matters.
      if (kind === 'ok' || (scope === 'min' && kind !== 'soon')) return [];
      const req = !!requestOf(state, person_id, cert_code);
      return [{ ...cert, key: `${key}-${person_id}`, person_id, name, kind, valid_until: held?.valid_until, req }];
    });
    const have = holders.length;
    return scope === 'all' || isMet ? own : [...own, { ...cert, key, kind: 'short', min, have, need: min - have }];
  });

/** `/api/certs.php?a=gaps`: for a foreman those of his own area. */
export function certGaps(c: Context<Env>): CertGapsReply {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { focus } = focusOf(user);
  const own = focus === 'shop' || focus === 'site' ? focus : '';
  const rows = gapsOf(state, pid, user.lang).filter(({ area }) => !own || area === own);
  return {
    rows,
    requirements: requirements(state, pid).length > 0,
    area: own,
    counts: { requests: rows.filter(({ req }) => req).length },
    my_area: !!own,
  };
}
