import type { Context } from 'hono';
import type { CertGap, CertGapsReply } from '../../src/features/dashboard/records';
import { focusOf } from '../dashboard/focus';
import { type Env, projectId } from '../protocol';
import { HALL } from '../sample/projects';
import { addDays, today } from '../steel/days';

type Gap = Omit<CertGap, 'valid_until'> & { area: 'shop' | 'site'; days?: number };

export const GAPS: Gap[] = [
  {
    key: 'crane-105',
    person_id: 105,
    name: 'Çağrı Gündoğdu',
    cert_name: 'Kranführer',
    kind: 'soon',
    area: 'site',
    days: 6,
  },
  {
    key: 'height-104',
    person_id: 104,
    name: 'Lukas Hinterhuber',
    cert_name: 'Yüksekte çalışma',
    kind: 'missing',
    area: 'site',
    req: true,
  },
  {
    key: 'height-107',
    person_id: 107,
    name: 'Radu Ionescu',
    cert_name: 'Yüksekte çalışma',
    kind: 'expired',
    area: 'site',
    days: -19,
  },
  { key: 'first_aid', cert_name: 'Ersthelfer', kind: 'short', min: 2, have: 1, need: 1, area: 'site' },
  {
    key: 'weld_135-102',
    person_id: 102,
    name: 'Tobias Grünwald',
    cert_name: 'EN ISO 9606-1 · 135 (MAG)',
    kind: 'expired',
    area: 'shop',
    days: -3,
  },
  { key: 'crane', cert_name: 'Kranführer', kind: 'short', min: 2, have: 1, need: 1, area: 'shop' },
];

/** `/api/certs.php?a=gaps`: for a foreman those of his own area. */
export function certGaps(c: Context<Env>): CertGapsReply {
  const pid = projectId(c);
  const { focus } = focusOf(c.var.user);
  const own = focus === 'shop' || focus === 'site' ? focus : '';
  const rows = (pid === HALL ? GAPS : [])
    .filter(({ area }) => !own || area === own)
    .map(({ days, ...gap }) => ({ ...gap, valid_until: days === undefined ? null : addDays(today(), days) }));
  return {
    rows,
    requirements: pid === HALL,
    area: own,
    counts: { requests: rows.filter(({ req }) => req).length },
    my_area: !!own,
  };
}
