/** @jest-environment jsdom */

import { PAGE_SCRIPT } from './webViewPage';

test('the camera is asked for once, before a page’s own button opens a hidden field for photos', () => {
  const postMessage = jest.fn();
  Object.assign(window, { ReactNativeWebView: { postMessage } });
  // biome-ignore lint/security/noGlobalEval: as a web view runs it.
  window.eval(PAGE_SCRIPT);
  const touch = () =>
    document.body.dispatchEvent(Object.assign(new Event('touchstart', { bubbles: true }), { touches: [] }));

  document.body.innerHTML = '<button>Foto</button><input type="file" accept=".xlsx">';
  touch();
  expect(postMessage).not.toHaveBeenCalled();
  document.body.insertAdjacentHTML('beforeend', '<input type="file" accept="image/*" hidden>');
  touch();
  touch();
  expect(postMessage.mock.calls).toEqual([['__camera']]);
});
