// Tests fake the device, the network and the clock, never modules of our own. A test that wants to see or steer the
// device imports the same file from `__mocks__`.
jest.mock('@/platform/appInfo', () => jest.requireActual('@/platform/__mocks__/appInfo'));
jest.mock('@/platform/audio', () => jest.requireActual('@/platform/__mocks__/audio'));
jest.mock('@/platform/files', () => jest.requireActual('@/platform/__mocks__/files'));
jest.mock('@/platform/http', () => jest.requireActual('@/platform/__mocks__/http'));
jest.mock('@/platform/images', () => jest.requireActual('@/platform/__mocks__/images'));
jest.mock('@/platform/keyValue', () => jest.requireActual('@/platform/__mocks__/keyValue'));
jest.mock('@/platform/links', () => jest.requireActual('@/platform/__mocks__/links'));
jest.mock('@/platform/pickFiles', () => jest.requireActual('@/platform/__mocks__/pickFiles'));
jest.mock('@/platform/pickFolder', () => jest.requireActual('@/platform/__mocks__/pickFolder'));
jest.mock('@/platform/print', () => jest.requireActual('@/platform/__mocks__/print'));
jest.mock('@/platform/push', () => jest.requireActual('@/platform/__mocks__/push'));
jest.mock('@/platform/random', () => jest.requireActual('@/platform/__mocks__/random'));
jest.mock('@/platform/share', () => jest.requireActual('@/platform/__mocks__/share'));
jest.mock('@/platform/webView', () => jest.requireActual('@/platform/__mocks__/webView'));

// Icons are glyphs of a font: a test would read them as letters of the button beside them.
jest.mock('@expo/vector-icons/Feather', () => 'Feather');

jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual<typeof import('@testing-library/react-native')>('@testing-library/react-native');
  const { expectWholeTexts } = jest.requireActual<typeof import('./src/shell/frame/testing/wholeTexts')>(
    './src/shell/frame/testing/wholeTexts',
  );
  // A busy machine takes its time to draw a whole screen.
  library.configure({ asyncUtilTimeout: 20_000 });
  const { userEvent } = library;
  const { press } = userEvent;
  userEvent.press = async element => {
    expectWholeTexts(library.screen);
    await press(element);
    expectWholeTexts(library.screen);
  };
  return library;
});
