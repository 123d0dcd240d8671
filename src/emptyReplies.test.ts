import { screen } from '@testing-library/react-native';
import { openChanged, screenNames } from './shell/frame/testing/openChanged';
import { expectWholeTexts } from './shell/frame/testing/wholeTexts';

/** What the frame around every screen asks. */
const FRAME = /api\/app\.php|app_inbox|notify\.php\?a=count/;

test.each(screenNames)('%s stands an answer that holds nothing', async name => {
  const texts = await openChanged(name, (reply, address) => (FRAME.test(address) ? reply : { ok: true }));
  expect(texts).not.toContain('Dieser Bildschirm konnte nicht geöffnet werden');
  expect(screen.queryByRole('progressbar', { name: 'Wird geladen…' })).toBeNull();
  expectWholeTexts(screen);
});
