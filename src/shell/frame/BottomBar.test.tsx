import { act, screen, userEvent, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { standinInTest } from '../../../standin/inTests';
import { openApp } from './testing/openApp';

standinInTest();
const tabs = () => screen.getAllByRole('tab').map(tab => tab.props.accessibilityLabel);

test('the bar leads to the main screens, and back to one that is open already', async () => {
  const app = await openApp('markus');
  const go = async (name: string, path: string) => {
    await userEvent.press(await screen.findByRole('tab', { name }));
    await waitFor(() => expect(app.getPathname()).toBe(path));
    screen.getByRole('tab', { name, selected: true });
  };
  const depth = () => app.getRouterState()?.routes[0]?.state?.routes.length;

  await screen.findByRole('tab', { name: 'Aufgaben · 6' });
  expect(tabs()).toEqual(['Start', 'Projekte', 'Aufgaben · 6', 'Chats · 4']);
  await go('Projekte', '/projects');
  await go('Chats · 4', '/chats');
  await go('Chats · 4', '/chats');
  expect(depth()).toBe(3);
  await go('Projekte', '/projects');
  expect(depth()).toBe(2);
  await go('Start', '/');
  expect(depth()).toBe(1);

  act(() => DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { screenY: 500, height: 400 } }));
  expect(screen.queryByRole('tab')).toBeNull();
  act(() => DeviceEventEmitter.emit('keyboardDidHide', {}));
  expect(tabs()).toHaveLength(4);
});

test('an inspector has his inspections in the bar', async () => {
  await openApp('petra');
  await screen.findByRole('tab', { name: 'Prüfungen' });
  expect(tabs()).toEqual(['Start', 'Prüfungen']);
});
