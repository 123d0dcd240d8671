import { ncrs } from '../../ncr/ncrs';
import { memberIn, people } from '../../people/people';
import { photos } from '../../photoBrowser/photos';
import { purchases } from '../../purchasing/purchases';
import type { State } from '../../state';
import type { Steel } from '../../steel/records';
import { date, speech } from '../../words';
import { inspections } from '../inspections';
import { dossiers } from './dossiers';

export type Scope = { ship?: string; stage?: string };

/** What the dossier of a project, a delivery or a stage is written from. */
export function factsOf(state: State, pid: number, lang: string, { ship, stage }: Scope = {}) {
  const steel = state.steel(pid);
  const shipped = ship ? new Set(steel.packlist_items[ship]?.map(({ position_id }) => position_id)) : null;
  const positions = steel.positions.filter(
    position => (!shipped || shipped.has(position.id)) && (!stage || String(position.stage) === stage),
  );
  const units = new Set(positions.flatMap(({ id, group_id }) => [id, group_id ?? id]));
  // What was deleted was never built; what is about a place belongs to the whole project.
  const isAbout = (id: string) => units.has(id) || (!id && !ship && !stage);
  const pictures = new Map<string, { k: string; c?: string }[]>();
  for (const { k, i, n, c } of photos(state, pid)) {
    const record = i ?? n ?? '';
    pictures.set(record, [...(pictures.get(record) ?? []), { k, c }].slice(0, 2));
  }
  return {
    ...speech(lang),
    pid,
    steel,
    positions,
    checks: inspections(state, pid).filter(({ target_id }) => isAbout(target_id)),
    reports: ncrs(state, pid).filter(
      ({ unit_id, parts, status }) => status !== 'void' && [unit_id, ...parts.map(({ uid }) => uid)].some(isAbout),
    ),
    welders: people(state).filter(person => person.trade === 'welder' && memberIn(person, pid)),
    deliveries: purchases(state, pid).flatMap(({ title, deliveries }) => deliveries.map(each => ({ ...each, title }))),
    meta: dossiers(state, pid).meta,
    /** Two at most, by the id of the check or the key of the non-conformance. */
    pictures,
  };
}

export type Facts = ReturnType<typeof factsOf>;

/** What a dossier can be about. */
export function scopesOf({ packlists, stages }: Steel, lang?: string): [string, string][] {
  const { say } = speech(lang);
  return [
    ['', say('Bütün proje', 'Ganzes Projekt', 'Whole project')],
    ...packlists
      .filter(({ kind }) => !kind || kind === 'sevkiyat')
      .map(({ id, no, ship_date }): [string, string] => [
        `ship=${id}`,
        `${say('Sevkiyat', 'Lieferung', 'Delivery')} ${no ?? id}${ship_date ? ` · ${date(lang, ship_date)}` : ''}`,
      ]),
    ...stages.map(({ code, name }): [string, string] => [`stage=${code}`, name || String(code)]),
  ];
}
