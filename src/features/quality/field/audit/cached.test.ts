import { HttpError, NetError } from '@/core/server/request';
import { cached } from './cached';

const failing = (error: Error) => () => Promise.reject(error);

test('only without a connection the last reply stands in, and only if there was one', async () => {
  const lost = new NetError(false);
  await expect(cached('a', failing(lost))).rejects.toBe(lost);
  expect(await cached('a', async () => ({ users: [1] }))).toEqual({ users: [1] });
  expect(await cached('a', failing(lost))).toEqual({ users: [1], stale: true });
  const broken = new HttpError('broken', 500);
  await expect(cached('a', failing(broken))).rejects.toBe(broken);
  await expect(cached('b', failing(lost))).rejects.toBe(lost);
});
