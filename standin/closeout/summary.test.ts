import { standinInTest } from '../inTests';

test('the printed summary tells of money only where it was asked for', async () => {
  const server = standinInTest();
  await server.signIn('markus');
  const hasCosts = async (fin: number) =>
    (await (await fetch(`/proje_ozeti.php?pid=7&pdf=1&lang=de&fin=${fin}`)).text()).includes('Kosten bisher');
  expect([await hasCosts(0), await hasCosts(1)]).toEqual([false, true]);

  await server.signIn('emre');
  const statusOf = async (fin: number) => (await fetch(`/proje_ozeti.php?pid=7&pdf=1&lang=de&fin=${fin}`)).status;
  expect([await statusOf(0), await statusOf(1)]).toEqual([200, 403]);
});
