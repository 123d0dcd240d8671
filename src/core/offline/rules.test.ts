import { HttpError, NetError } from '../server/request';
import type { OfflineItem, WriteRequest } from './records';
import { afterError, enqueue, newItem } from './rules';

const item = (request: Partial<WriteRequest> = {}, part: Partial<OfflineItem> = {}): OfflineItem => ({
  ...newItem({ ops: [{ path: '/save', body: {} }], ...request }, 7),
  ...part,
});

test.each([
  ['no connection', new NetError(false), 4, 'pending'],
  ['a session lost for good', new HttpError('', 401), 4, 'pending'],
  ['a new password due', new HttpError('', 403, false, true), 4, 'pending'],
  ['a server fault', new HttpError('', 503), 3, 'pending'],
  ['the fifth server fault', new HttpError('', 503), 4, 'failed'],
  ['too many requests', new HttpError('', 429), 4, 'failed'],
  ['an answer that is no JSON', new HttpError('', 200, true), 3, 'pending'],
  ['a refusal with status 200', new HttpError('', 200), 0, 'failed'],
  ['a conflict', new HttpError('', 409), 0, 'failed'],
])('after %s', (_case, error, tries, state) => {
  expect(afterError(item({}, { tries }), error)).toMatchObject({ state, done: 0 });
});

describe('a newer write of the same record', () => {
  const day = (n: number, request: Partial<WriteRequest> = {}) =>
    item({
      key: 'day',
      ops: [
        { path: `/day${n}`, body: { hours: n, base_saved_at: n === 1 ? '' : '10:00' } },
        { path: `/steps${n}`, body: {} },
        { path: `/photos${n}`, files: [] },
      ],
      ...request,
    });
  const paths = (items: OfflineItem[]) => items.map(each => each.ops.map(op => op.path).join(' '));

  test('takes the place of the one that waits, with what it inherits and carries on', () => {
    const others = [item(), day(1)];
    const [, second] = enqueue(others, day(2, { inherit: ['base_saved_at', 'missing'], carry: true }));
    expect(paths([second as OfflineItem])).toEqual(['/day2 /steps1 /steps2 /photos2']);
    expect(second?.ops[0]?.body).toEqual({ hours: 2, base_saved_at: '' });
    expect(paths(enqueue(others, day(2)))).toEqual(['/save', '/day2 /steps2 /photos2']);
  });

  test.each<[string, Partial<OfflineItem>]>([
    ['is partly sent', { done: 1 }],
    ['has failed', { state: 'failed' }],
    ["is another user's", { uid: 8 }],
    ['is of another record', { key: 'night' }],
  ])('leaves one alone that %s', (_case, part) => {
    expect(enqueue([{ ...day(1), ...part }], day(2))).toHaveLength(2);
  });

  test('waits behind the older one when it is partly sent itself', () => {
    expect(enqueue([day(1)], { ...day(2), done: 1 })).toHaveLength(2);
  });
});
