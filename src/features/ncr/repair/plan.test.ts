import { fromTemplate, mergeStages, movedUp, planOf, stagesBody, withNew } from './plan';

const plan = (...names: string[]) => planOf(names.map(de => ({ de })));
const renamed = (stages: ReturnType<typeof plan>, place: number, de: string) =>
  stages.map((stage, i) => (i === place ? { ...stage, de } : stage));

const BEFORE = plan('Start', 'Strahlen', 'Grundieren', 'Kontrolle');
const OWN = renamed(BEFORE, 2, 'Primer');
const LONGER = movedUp(withNew(BEFORE, { de: 'Trocknen' }), 4);

/** What is sent: names, and the places from which they take their parts. */
const sent = (mine: typeof BEFORE, now: typeof BEFORE, ...known: (typeof BEFORE)[]) => {
  const { value, isClash } = mergeStages([BEFORE, ...known, BEFORE], mine, now);
  return [stagesBody(value).map(({ de, o }) => `${o} ${de}`), isClash];
};

test.each([
  ['nobody else', OWN, BEFORE, [], ['0 Start', '1 Strahlen', '2 Primer', '3 Kontrolle']],
  [
    'another stage renamed',
    OWN,
    plan('Start', 'Sweepen', 'Grundieren', 'Kontrolle'),
    [],
    ['0 Start', '1 Sweepen', '2 Primer', '3 Kontrolle'],
  ],
  [
    'the others in another order',
    OWN,
    plan('Start', 'Grundieren', 'Strahlen', 'Kontrolle'),
    [],
    ['0 Start', '1 Primer', '2 Strahlen', '3 Kontrolle'],
  ],
  [
    'one renamed and one more',
    OWN,
    plan('Start', 'Sweepen', 'Grundieren', 'Messen', 'Kontrolle'),
    [],
    ['0 Start', '1 Sweepen', '2 Primer', '3 Messen', '4 Kontrolle'],
  ],
  [
    'his own new one, whose answer got lost',
    LONGER,
    plan('Start', 'Strahlen', 'Grundieren', 'Trocknen', 'Kontrolle'),
    [LONGER],
    ['0 Start', '1 Strahlen', '2 Grundieren', '3 Trocknen', '4 Kontrolle'],
  ],
])('stages merge with %s', (_, mine, now, known, expected) => {
  expect(sent(mine, now, ...known)).toEqual([expected, false]);
});

test('the same stage renamed by both is compared', () => {
  expect(sent(OWN, renamed(BEFORE, 2, 'Deckschicht'))[1]).toBe(true);
});

test('of a template only the start keeps its parts', () => {
  expect(sent(fromTemplate([{ de: 'Befund' }, { de: 'Schleifen' }, { de: 'Kontrolle' }]), BEFORE)).toEqual([
    ['0 Befund', '-1 Schleifen', '-1 Kontrolle'],
    false,
  ]);
});
