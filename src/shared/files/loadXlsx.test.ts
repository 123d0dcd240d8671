import { loadXlsx, preloadXlsx } from '@/platform/xlsx';

let mockLoads = 0;
jest.mock('@e965/xlsx', () => {
  mockLoads++;
  if (mockLoads === 1) throw new Error('no connection');
  return { utils: {} };
});

test('the library is loaded once for all, and again after a failure', async () => {
  preloadXlsx();
  await expect(loadXlsx()).rejects.toThrow('no connection');
  expect(mockLoads).toBe(1);
  expect(await loadXlsx()).toBe(await loadXlsx());
  expect(mockLoads).toBe(2);
});
