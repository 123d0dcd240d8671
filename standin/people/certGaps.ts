import type { Context } from 'hono';
import type { CertGap, CertGapsReply } from '../../src/features/dashboard/records';
import { focusOf } from '../dashboard/focus';
import { addDays, today } from '../days';
import { type Env, projectId } from '../protocol';
import { HALL } from '../sample/projects';
import type { State } from '../state';
import { certRequests, certTypesIn, crewOf } from './people';
import { NEEDS, type Person } from './records';

const AREAS = ['site', 'shop'] as const;
type Area = (typeof AREAS)[number];

/** How many people of an area must hold a certificate, whatever their trade. */
const LEAST: [code: string, area: Area, min: number][] = [
  ['first_aid', 'site', 2],
  ['crane', 'shop', 2],
];

const WARNS_DAYS = 30;

const isValid = ({ certs }: Person, code: string) =>
  certs.some(({ cert_code, valid_until }) => cert_code === code && (valid_until ?? '') >= today());

/** What the people of a project lack; only the hall asks for certificates. */
export function gapsOf(state: State, pid: number, lang?: string): CertGap[] {
  if (pid !== HALL) return [];
  const asked = certRequests(state);
  const names = new Map(certTypesIn(state, lang).map(({ code, name }) => [code, name]));
  return AREAS.flatMap(area => {
    const crew = crewOf(state, pid, area);
    const own = crew.flatMap(({ person_id, name, trade, certs }): CertGap[] => {
      const code = NEEDS[trade];
      if (!code) return [];
      const until = certs.find(({ cert_code }) => cert_code === code)?.valid_until;
      if (until && until > addDays(today(), WARNS_DAYS)) return [];
      const kind = !until ? 'missing' : until < today() ? 'expired' : 'soon';
      const gap = { key: `${code}-${person_id}`, person_id, name, cert_name: names.get(code) ?? '', kind, area };
      return [{ ...gap, valid_until: until, req: (!until && area === 'site') || asked.includes(gap.key) }];
    });
    const few = LEAST.filter(([, where]) => where === area).flatMap(([code, , min]): CertGap[] => {
      const have = crew.filter(person => isValid(person, code)).length;
      const gap = { key: code, cert_name: names.get(code) ?? '', kind: 'short', min, have, need: min - have, area };
      return have < min ? [gap] : [];
    });
    return [...own, ...few];
  });
}

/** `/api/certs.php?a=gaps`: for a foreman those of his own area. */
export function certGaps(c: Context<Env>): CertGapsReply {
  const { state, user } = c.var;
  const pid = projectId(c);
  const { focus } = focusOf(user);
  const own = focus === 'shop' || focus === 'site' ? focus : '';
  const rows = gapsOf(state, pid, user.lang).filter(({ area }) => !own || area === own);
  return {
    rows,
    requirements: pid === HALL,
    area: own,
    counts: { requests: rows.filter(({ req }) => req).length },
    my_area: !!own,
  };
}
