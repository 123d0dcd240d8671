import type { Page } from 'playwright-core';
import { called } from '../../../e2e/called';
import type { Picture } from '../../../e2e/picture';

const path = '/chat?pid=7';

const press = (page: Page, name: RegExp) => page.getByText(name).last().click();

export const pictures: Picture[] = [
  { name: 'chat', path, entry: called('chat.ph') },
  { name: 'chat-asked', path: `${path}&ask=pm`, user: 'emre' },
  {
    name: 'chat-readonly',
    path,
    async steps(page) {
      await page.route('**action=field_chat_get**', async route =>
        route.fulfill({ json: { ...(await (await route.fetch()).json()), write: false } }),
      );
      await page.reload();
    },
  },
  {
    name: 'chat-offline',
    path,
    async steps(page) {
      await page.route('**action=field_chat_get**', route => route.abort());
      await page.getByText(called('Tekrar dene')).or(page.getByText('Tekrar dene')).waitFor();
    },
  },
  { name: 'chat-empty', path: '/chat?pid=3', user: 'selin' },
  {
    name: 'chat-message',
    path,
    steps: page =>
      page
        .getByRole('link', { name: called('chat.mod.actions') })
        .last()
        .click(),
  },
  {
    name: 'chat-reports',
    path,
    user: 'selin',
    steps: page => press(page, called('chat.mod.reports')),
  },
  {
    name: 'chat-review',
    path,
    user: 'selin',
    async steps(page) {
      await press(page, called('chat.mod.reports'));
      await press(page, called('chat.mod.inspect'));
    },
  },
  {
    name: 'chat-enclosed',
    path,
    async steps(page) {
      const chooser = page.waitForEvent('filechooser');
      await page
        .getByRole('button', { name: called('chat.photo') })
        .last()
        .click();
      await (await chooser).setFiles(['assets/icon.png', 'assets/splash.png']);
    },
  },
  { name: 'chats', path: '/chats' },
];
