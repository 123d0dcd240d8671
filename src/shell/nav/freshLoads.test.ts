import { clearDataCache } from '@/core/data/cache';
import { freshLoads } from './freshLoads';

/** Loads whose answers the test gives, by key, in the order of asking. */
function loader() {
  const loads = freshLoads();
  const asked: string[] = [];
  const answers: ((answer: string | Error) => Promise<void>)[] = [];
  const kept: string[] = [];
  function load(key: string, force = false) {
    const fetch = () =>
      new Promise<string>((resolve, reject) => {
        asked.push(key);
        answers.push(async answer => {
          if (answer instanceof Error) reject(answer);
          else resolve(answer);
          await done;
        });
      });
    const done = loads.load(key, force, fetch, answer => kept.push(answer));
  }
  return { load, asked, answers, kept };
}

let now = 1_000_000;
beforeEach(() => {
  jest.spyOn(Date, 'now').mockImplementation(() => now);
});

test('a record is asked for once at a time, and again after 30 seconds, a failure or by force', async () => {
  const { load, asked, answers, kept } = loader();
  load('7');
  load('7', true);
  load('12');
  expect(asked).toEqual(['7', '12']);

  await answers[0]?.('hall');
  now += 29_999;
  load('7');
  expect(asked).toHaveLength(2);
  load('7', true);
  expect(asked).toEqual(['7', '12', '7']);
  await answers[2]?.('hall again');
  now += 30_000;
  load('7');
  expect(asked).toHaveLength(4);

  await answers[3]?.(new Error('no signal'));
  load('7');
  expect(asked).toHaveLength(5);
  expect(kept).toEqual(['hall', 'hall again']);
});

test("another user's answer is dropped, and holds up nobody", async () => {
  const { load, asked, answers, kept } = loader();
  load('7');
  clearDataCache();
  load('7');
  expect(asked).toEqual(['7', '7']);
  await answers[1]?.('new');
  await answers[0]?.('old');
  expect(kept).toEqual(['new']);
});
