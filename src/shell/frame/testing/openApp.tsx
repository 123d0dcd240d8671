import { act } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import type { ComponentType } from 'react';
import { store } from '@/core/deviceStore';
import { readKeptWork } from '@/core/session/keptWork';
import { login } from '@/core/session/session';
import { setLang } from '@/core/texts';
import { DialogHost } from '@/ui/DialogHost';
import { PASSWORD } from '../../../../standin/users/sample';
import { Gate } from '../../entry/Gate';
import { ROUTES } from '../../links/routes';
import { OtherScreen } from './OtherScreen';

const names = ['inspect', 'audit', 'chats', 'notifications', 'web', ...ROUTES.map(({ screen }) => screen)];

function Layout() {
  return (
    <>
      <Gate />
      <DialogHost />
    </>
  );
}

/** The app as this user of the stand-in sees it in German, with the given screens and a plain page for all others. */
export async function openApp(username: string, initialUrl = '/', screens: Record<string, ComponentType> = {}) {
  // The app may be open already, as somebody else sees it.
  await act(async () => {
    await store.set('tavik_theme', 'light');
    setLang('de');
    await readKeptWork();
    await login(username, PASSWORD);
  });
  const pages = Object.fromEntries(names.map(name => [name, OtherScreen]));
  const _layout = { default: Layout, unstable_settings: { initialRouteName: 'index' } };
  return renderRouter({ ...pages, ...screens, _layout }, { initialUrl });
}
