import { notificationsOf } from '../notifications/notifications';
import { type Account, freshState } from '../state';
import { createRequest, shipRequest } from './requests';
import { allSeries } from './series';

test('the workshop is asked for nothing any more that it has packed', () => {
  const state = freshState();
  const [series] = allSeries(state);
  const named = (name: string) => state.users.find(({ username }) => username === name) as Account;
  const asked = () =>
    notificationsOf(state, named('jonas')).filter(({ title }) => title === 'Neue Lageranforderung').length;
  if (!series) throw new Error('no series');
  const lines = series.products.slice(0, 1).map(({ id }) => ({ product_id: id, qty: 1 }));
  const form = { lines, need: '2030-05-03', place_id: 0, place_name: 'Tor 2', place_address: '', note: '' };
  const { id } = createRequest({ state, user: named('emre'), series }, form, 7);
  expect(asked()).toBe(1);
  shipRequest({ state, user: named('jonas'), series }, { rid: id, eta: '2030-05-03' });
  expect(asked()).toBe(0);
});
