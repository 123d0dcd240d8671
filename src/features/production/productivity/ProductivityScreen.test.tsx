import { act, screen, waitFor, within } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { addDays, today } from '@/core/dates';
import { W } from '@/kit/tables';
import { nextMorning } from '@/shell/frame/testing/nextMorning';
import { openApp } from '@/shell/frame/testing/openApp';
import { press } from '@/shell/frame/testing/press';
import { dropBase } from '@/steel/base';
import { standinInTest } from '../../../../standin/inTests';
import ProductivityScreen from './ProductivityScreen';

let server: ReturnType<typeof standinInTest>;
beforeEach(() => {
  server = standinInTest();
  dropBase(7);
});

const open = () => openApp('markus', '/productivity?pid=7', { productivity: ProductivityScreen });

/** On their tile. */
function totalHours() {
  let tile = screen.getByText('GESAMTSTUNDEN').parent;
  while (tile && !within(tile).queryByText(/^[\d.]+$/)) tile = tile.parent;
  return Number(
    within(tile as ReactTestInstance)
      .getByText(/^[\d.]+$/)
      .props.children.replace('.', ''),
  );
}

const asked = (action: string) =>
  server.received.filter(({ path }) => path.includes(`steel_${action}`)).map(({ body }) => body);

test('a project manager sets the work done against the hours of a period', async () => {
  Object.assign(server.state.steel(7).changes.at(-1) ?? {}, { old_pct: 50, new_pct: 12.5 });
  const router = await open();
  await screen.findByText('PRODUKTIVITÄT NACH BEREICH');
  expect(await screen.findByText('12,5')).toHaveStyle({ color: W.red });
  screen.getByRole('heading', { name: 'Produktivität' });
  await screen.findByText('GESAMTSTUNDEN');
  expect(asked('productivity')).toEqual([{ from: '2000-01-01', to: today() }]);

  screen.getAllByText(/ Stk\.\/h$/);
  for (const coating of ['Lackierung', 'Verzinkung', 'Keine Beschichtung']) screen.getByText(coating);

  // What was made in a shorter period nobody knows: its hours stand alone.
  screen.getAllByText(/^[\d.,]+ kg\/h$/);
  const standsAlone = /^Die Mengen gelten für das ganze Projekt/;
  expect(screen.queryByText(standsAlone)).toBeNull();
  const all = totalHours();
  await press('Letzte 30 Tage');
  expect(asked('productivity')[1]).toEqual({ from: addDays(today(), -30), to: today() });
  await waitFor(() => expect(totalHours()).toBeLessThan(all));
  expect(screen.queryByText(/kg\/h$/)).toBeNull();
  screen.getByText(standsAlone);
  expect(asked('get_all')).toHaveLength(1);

  // The page stays open overnight, and is pulled down.
  nextMorning();
  await act(async () => void screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
  expect(asked('productivity').at(-1)).toEqual({ from: addDays(today(), -30), to: today() });

  await press('Kundenbericht');
  await waitFor(() => expect(router.getPathname()).toBe('/web'));
  expect(router.getSearchParams()).toMatchObject({ href: '/project.php?id=7&tab=verim' });
});

test('hours that could not be loaded are no hours of another period', async () => {
  await open();
  await screen.findAllByText(/kg\/h$/);
  server.fail('/api.php?action=steel_productivity', 'broken');
  await press('Letzte 7 Tage');
  await screen.findByText(/HTTP 500/);
  expect(screen.queryByText(/kg\/h$/)).toBeNull();
  // Those of the whole project are known.
  await press('Ganzes Projekt');
  await screen.findAllByText(/kg\/h$/);
  expect(screen.queryByText(/HTTP 500/)).toBeNull();
});

test('without the steel there is a reason and another try; a missing history is no empty one', async () => {
  server.fail('/api.php?action=steel_get_all', 'broken');
  server.fail('/api.php?action=steel_progress_history', 'broken', 2);
  await open();
  await screen.findByText(/Laden fehlgeschlagen/);
  await press('Erneut versuchen');
  await screen.findByText('FORTSCHRITT NACH GEWERK');
  expect(screen.queryByText('FORTSCHRITTSVERLAUF')).toBeNull();
  await press('Erneut versuchen');
  await screen.findByText('FORTSCHRITTSVERLAUF');
});
