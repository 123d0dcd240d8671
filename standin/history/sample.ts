import { today, workday } from '../days';
import { HALL, PLAIN } from '../sample/projects';
import type { State } from '../state';
import type { Change } from './records';
import { type Line, sampleLines } from './sampleLines';

const CREW = ['Jonas Reuter', 'Emre Çağlayan', 'Mehmet Işık'];
const WORK = ['Kesim ve delik', 'Kaynak', 'Kaplama', 'Montaj'];

/** How the crews came on. */
const progress = (state: State): Line[] =>
  [PLAIN, HALL].flatMap(pid =>
    state.steel(pid).groups.flatMap(({ id, code }, i) =>
      WORK.map((step, place): Line => {
        const [before, after] = [20 * ((i + place) % 4), 100];
        return {
          pid,
          user: CREW[i % 3] ?? '',
          context: 'progress/group/update',
          entity_id: id,
          summary: `${code ?? 'Poz'}: ${step} %${before} › %${after}`,
          before: { adım: step, yüzde: before },
          after: { adım: step, yüzde: after },
        };
      }),
    ),
  );

/** Changes on a working day. */
const A_DAY = 16;

/** What was recorded until yesterday, the oldest first. The ids count up to 0; those of new lines begin behind it. */
export function sampleChanges(state: State): Change[] {
  const steps = progress(state);
  const lines = sampleLines().flatMap((line, i) => [line, ...steps.slice(2 * i, 2 * i + 2)]);
  return lines.map(({ context, pid = HALL, entity_id = '', ...line }, i) => {
    const [module = '', entity = '', action] = context.split('/');
    const id = i + 1 - lines.length;
    const minutes = 16 * 60 + 12 + (id % A_DAY) * 35;
    const time = [Math.floor(minutes / 60), minutes % 60].map(part => String(part).padStart(2, '0')).join(':');
    const at = `${workday(today(), Math.ceil(id / A_DAY) - 1)} ${time}:00`;
    return { ...line, id, at, pid, module, entity, entity_id, action: action as Change['action'] };
  });
}
