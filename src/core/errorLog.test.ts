import { waitFor } from '@testing-library/react-native';
import { standinInTest } from '../../standin/inTests';
import { hookErrors, logAppError } from './errorLog';

let server: ReturnType<typeof standinInTest>;
beforeEach(async () => {
  server = standinInTest();
  await server.signIn('markus');
  server.received.length = 0;
});

const reports = () => server.received.map(({ body }) => body as Record<string, string>);

test('a fault is reported once for each screen, cut to size', async () => {
  const fault = Object.assign(new Error('x'.repeat(1000)), { componentStack: 'y'.repeat(2000) });
  server.fail('/api/app.php?a=err', 'lostRequest');
  for (const screen of ['/part', '/part', '/daily']) logAppError(fault, screen);
  logAppError('only a text', '/part');
  logAppError(undefined, '/part');
  await waitFor(() => expect(reports()).toHaveLength(4));
  expect(reports().map(({ screen, msg, stack }) => [screen, msg?.length, stack?.length])).toEqual([
    ['/part', 400, 1200],
    ['/daily', 400, 1200],
    ['/part', 11, 0],
    ['/part', 0, 0],
  ]);
  expect(reports()[0]).toMatchObject({ platform: 'android 34', version: '1.0.0 (1)' });
});

test('what no screen caught is reported and goes on to the system', async () => {
  const system = jest.fn();
  let handler = system;
  const ErrorUtils = {
    getGlobalHandler: () => handler,
    setGlobalHandler(next: typeof system) {
      handler = next;
    },
  };
  const engine = { ErrorUtils };
  hookErrors(engine);
  hookErrors(engine);
  const fault = new Error('Boom');
  handler(fault, true);
  handler(fault, false);
  expect(system.mock.calls).toEqual([
    [fault, true],
    [fault, false],
  ]);
  await waitFor(() => expect(reports().map(({ screen }) => screen)).toEqual(['fatal', 'global']));
});
