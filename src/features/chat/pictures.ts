import type { Page } from 'playwright-core';
import type { Picture } from '../../../e2e/picture';

const path = '/chat?pid=7';

const press = (page: Page, name: RegExp) => page.getByText(name).last().click();

export const pictures: Picture[] = [
  { name: 'chat', path },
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
      await page.getByText('Erneut versuchen').or(page.getByText('Tekrar dene')).waitFor();
    },
  },
  { name: 'chat-empty', path: '/chat?pid=3', user: 'selin' },
  {
    name: 'chat-message',
    path,
    steps: page => press(page, /^(Melden \/ blockieren|Bildir \/ engelle|Report \/ block)$/),
  },
  {
    name: 'chat-reports',
    path,
    user: 'selin',
    steps: page => press(page, /^(Gemeldete Nachrichten|Bildirilen mesajlar|Reported messages)$/),
  },
  {
    name: 'chat-review',
    path,
    user: 'selin',
    async steps(page) {
      await press(page, /^(Gemeldete Nachrichten|Bildirilen mesajlar|Reported messages)$/);
      await press(page, /^(Ansehen|İncele|Look into it)$/);
    },
  },
  {
    name: 'chat-enclosed',
    path,
    async steps(page) {
      const chooser = page.waitForEvent('filechooser');
      await page
        .getByRole('button', { name: /^(Foto|Fotoğraf|Photo)$/ })
        .last()
        .click();
      await (await chooser).setFiles(['assets/icon.png', 'assets/splash.png']);
    },
  },
  { name: 'chats', path: '/chats' },
];
