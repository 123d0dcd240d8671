import type { Context } from 'hono';
import type { Candidate, CertGap, CertGapsReply, GapRequest } from '@/features/people/model/gaps';
import { focusOf } from '../dashboard/focus';
import { today } from '../days';
import { isOver } from '../projects/over';
import { type Env, projectId } from '../protocol';
import { allPurchases } from '../purchasing/purchases';
import type { State } from '../state';
import { sum } from '../sum';
import { actionOn, mayAct } from './certActions';
import { certRequests, requestOf } from './certRequests';
import { certName } from './certTypes';
import { applyMissing, certOf, validity } from './people';
import { may, poolRights } from './pool/rights';
import type { Person } from './records';
import { requirements, standingOf } from './requirements';

// gapsOf(state, pid, lang)     what the people of a project lack of what it asks for
// mayRequest(c, pid)           whether the user may ask for one for them

const subOf = ({ employer, employer_name }: Person) => (employer === 'sub' ? employer_name : '');

const STATES: Record<string, string> = {
  req: 'requested',
  quote: 'requested',
  appr: 'approved',
  ord: 'ordered',
  recv: 'delivered',
  rej: 'rejected',
  can: 'cancelled',
};

/** The requests for a certificate, the last one first. */
function requestsFor(state: State, code: string, crew: readonly Person[]): GapRequest[] {
  const ids = crew.map(({ person_id }) => person_id);
  return certRequests(state)
    .filter(({ person_id, cert_code, status }) => cert_code === code && ids.includes(person_id) && status === 'open')
    .map(request => {
      const bought = allPurchases(state).find(({ id }) => id === request.purchase);
      return {
        active: requestOf(state, request.person_id, code) === request,
        pr_status: request.from === 'sub' ? 'sub' : (STATES[bought?.st ?? ''] ?? 'requested'),
        seq: bought?.id,
        at: bought?.at,
        needed_by: request.needed_by,
        reject_reason: bought?.reject,
      };
    })
    .reverse();
}

export const gapsOf = (state: State, pid: number, lang?: string): CertGap[] =>
  requirements(state, pid).flatMap(requirement => {
    const { cert_code, area, scope, min } = requirement;
    const { crew, holders, missing, isMet } = standingOf(state, pid, requirement);
    const key = `${area}-${cert_code}`;
    const cert = { cert_code, cert_name: certName(state, cert_code, lang), area };
    const own = crew.flatMap((person): CertGap[] => {
      const { person_id, name } = person;
      const held = certOf(person, cert_code);
      const kind = held ? validity(held) : 'missing';
      // Of those who needn't all have it, only the loss of another one matters.
      if (kind === 'ok' || (scope === 'min' && kind !== 'soon')) return [];
      const [request = null] = requestsFor(state, cert_code, [person]);
      return [
        {
          ...cert,
          key: `${key}-${person_id}`,
          person_id,
          name,
          kind,
          valid_until: held?.valid_until,
          request,
          req: true,
          requests: [],
          candidates: [],
          apply_missing: applyMissing(person),
          sub: subOf(person),
          action: actionOn(state, pid, { cert_code, area, person_id }),
        },
      ];
    });
    const have = holders.length;
    if (scope === 'all' || isMet) return own;
    const requests = requestsFor(state, cert_code, missing).filter(({ active }) => active);
    const candidates = missing
      .filter(({ person_id }) => !requestOf(state, person_id, cert_code))
      .map(
        (person): Candidate => ({
          person_id: person.person_id,
          name: person.name,
          sub: subOf(person),
          apply_missing: applyMissing(person),
        }),
      );
    return [
      ...own,
      {
        ...cert,
        key,
        kind: 'short',
        min,
        have,
        need: min - have,
        requests,
        candidates,
        apply_missing: [],
        req: true,
        action: actionOn(state, pid, { cert_code, area, person_id: 0 }),
      },
    ];
  });

export const mayRequest = ({ var: { state, user } }: Context<Env>, pid: number) =>
  !!poolRights(user).certs && !isOver(state, pid);

/** `/api/certs.php?a=gaps`: for a foreman those of his own area, unless he asks for others. */
export function certGaps(c: Context<Env>): CertGapsReply {
  may(c, 'read');
  const { state, user } = c.var;
  const pid = projectId(c);
  const { focus } = focusOf(user);
  const own = focus === 'shop' || focus === 'site' ? focus : '';
  const wanted = c.req.query('area') ?? own;
  const shown = wanted === 'all' ? '' : wanted;
  const rows = gapsOf(state, pid, user.lang).filter(({ area }) => !shown || area === shown);
  return {
    rows,
    requirements: requirements(state, pid).length > 0,
    area: shown,
    counts: { requests: sum(rows, ({ request, requests }) => (request?.active ? 1 : requests.length)) },
    my_area: own,
    can: { request: mayRequest(c, pid), action: mayAct(user), personal: !!poolRights(user).pool },
    today: today(),
  };
}
