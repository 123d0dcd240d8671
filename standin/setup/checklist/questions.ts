import type { CertQuestion, StoredAnswer } from '@/features/setup/checklist/records';
import type { Area } from '@/steel/records';
import type { Trade } from '../../people/records';
import { addRequirement, dropRequirement, requirements } from '../../people/requirements';
import { HALL } from '../../sample/projects';
import type { State } from '../../state';
import { store } from '../../store';

// QUESTIONS                         what a project is asked before its certificates are known
// answersOf(state, pid)             by the key of the question; none until somebody has saved them
// answer(state, pid, answers)       what changes in them changes the certificates that are asked for

/** Whose work it concerns: nobody named is the whole crew of that area. */
type Question = CertQuestion & { concerns: [area: Area, ...trades: Trade[]][] };

const some = (n: number) => ({ scope: 'some', n });

export const QUESTIONS: Question[] = [
  {
    key: 'welding',
    cert: 'welder',
    def: true,
    concerns: [
      ['shop', 'welder'],
      ['site', 'welder'],
    ],
  },
  { key: 'bolting', cert: 'bolting', def: false, concerns: [['site', 'erector']] },
  { key: 'crane', cert: 'mobile_crane', def: true, concerns: [['site', 'crane']] },
  { key: 'slinger', cert: 'slinger', def: false, ...some(2), concerns: [['site']] },
  { key: 'manitou', cert: 'manitou', def: false, ...some(2), concerns: [['site']] },
  { key: 'forklift', cert: 'forklift', def: false, ...some(1), concerns: [['shop']] },
  { key: 'height', cert: 'height', def: true, concerns: [['site', 'erector']] },
  { key: 'first_aid', cert: 'first_aid', def: true, ...some(2), concerns: [['site']] },
];

type Answers = Record<string, StoredAnswer>;

export const answersOf = store((_, pid: number): Answers => {
  const yes = pid === HALL ? QUESTIONS : [];
  return Object.fromEntries(yes.map(({ key, def, n = 1 }) => [key, { on: def, n }]));
});

/** What was made of a certificate since, by hand or on the team's page, stays unless its answer is another one. */
export function answer(state: State, pid: number, answers: Answers) {
  const stored = answersOf(state, pid);
  for (const { key, cert, scope, concerns } of QUESTIONS) {
    const { on, n } = answers[key] ?? stored[key] ?? { on: false, n: 1 };
    const isSame = stored[key] && stored[key].on === on && stored[key].n === n;
    stored[key] = { on, n };
    for (const [area, ...trades] of isSame ? [] : concerns) {
      const asked = requirements(state, pid).find(each => each.cert_code === cert && each.area === area);
      if (asked?.source === 'manual') continue;
      dropRequirement(state, pid, cert, area);
      const terms = { scope: scope === 'some' ? 'min' : 'all', min: Number(n), trades } as const;
      if (on) addRequirement(state, pid, { cert_code: cert, area, source: 'setup', ...terms });
    }
  }
}
