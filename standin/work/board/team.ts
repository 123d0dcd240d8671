import type { Context } from 'hono';
import type {
  AwDatesBody,
  AwGroupKey,
  AwMissingCert,
  AwPeopleBody,
  AwPeopleSaved,
  AwTeam,
} from '@/features/work/board/records';
import { stamp, today } from '../../days';
import { crewOf, people } from '../../people/people';
import { type Person, tradeIn } from '../../people/records';
import { type Env, refuse } from '../../protocol';
import { type Visit, visit } from '../rights';
import { GROUPS } from './checks';
import { crews, lackOf } from './crews';
import { boardParts } from './parts';
import { boardRights, need } from './rights';

const groupIn = (group = '') => (group in GROUPS ? (group as AwGroupKey) : refuse('Bulunamadı.', 404));

/** `a=team` */
export function teamOf(c: Context<Env>): AwTeam {
  const visitor = visit(c);
  const { state, pid, user } = visitor;
  const group = groupIn(c.req.query('grp'));
  const row = (person: Person) => ({
    pid: person.person_id,
    n: person.name,
    t: tradeIn(user.lang, person.trade),
    w: lackOf(state, person, group, user.lang),
  });
  const crew = crewOf(state, pid, 'shop');
  const isFit = ({ trade }: Person) => trade === GROUPS[group].trade;
  return {
    fit: crew.filter(isFit).map(row),
    other: crew.filter(person => !isFit(person)).map(row),
    can_request: boardRights(visitor).people,
  };
}

/** Writes into the work of a group on some pieces. */
function change(visitor: Visit, { key, units, grp, start, end }: AwDatesBody, chosen?: { people: number[] }) {
  need(visitor, 'people');
  const { state, pid, user } = visitor;
  const group = groupIn(grp);
  if ([start, end].some(day => day && day > today())) refuse('Bu gün henüz gelmedi.');
  if (start && end && end < start) refuse('Bitiş, başlangıçtan önce olamaz — tarihleri düzeltin.');
  const all = crews(state, pid);
  const [part] = boardParts(visitor, key);
  if (!part || units.some(k => !part.rows[k - 1])) refuse('Bulunamadı.', 404);
  for (const k of units) {
    const place = `${key}|${k}|${group}`;
    all.set(place, { ...all.get(place), start, end, ...(chosen && { ...chosen, by: user.name, at: stamp() }) });
  }
}

/** `a=dates_save` */
export async function saveDates(c: Context<Env>) {
  change(visit(c), await c.req.json<AwDatesBody>());
  return { ok: true };
}

/** `a=people_save`: names those who lack the certificate. */
export async function savePeople(c: Context<Env>): Promise<AwPeopleSaved> {
  const visitor = visit(c);
  const { state, user } = visitor;
  const { people: ids, ...body } = await c.req.json<AwPeopleBody>();
  change(visitor, body, { people: ids });
  const cert_warn = people(state).flatMap((person): AwMissingCert[] => {
    const lack = ids.includes(person.person_id) && lackOf(state, person, body.grp, user.lang);
    return lack ? [{ pid: person.person_id, code: GROUPS[body.grp].cert, n: person.name, ...lack }] : [];
  });
  return { cert_warn };
}
