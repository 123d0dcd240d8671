import { js } from './js';

/** Links that give a file: a web view would drop them, or show the file in the page's place. */
export const DOWNLOADS = js`
  const isDl = link => Boolean(link.href) && (link.hasAttribute('download') || /^(blob|data):/i.test(link.href));

  const decoded = text => {
    try {
      return decodeURIComponent(text);
    } catch {
      return '';
    }
  };

  // The end of a blob or data address is no name.
  const nameIn = address => (/^http/i.test(address) ? decoded(new URL(address).pathname.split('/').pop()) : '');

  const nameFrom = header => {
    const forms = [/filename\*\s*=\s*utf-8''([^;]*)/i, /filename\s*=\s*"([^"]*)"/i, /filename\s*=\s*([^;"]*)/i];
    const name = forms.map(form => form.exec(header)?.[1].trim()).find(Boolean) ?? '';
    return decoded(name) || name;
  };

  const grab = async link => {
    try {
      const name = link.download || nameIn(link.href);
      // At once: the page may take a blob's address back right after the click.
      const reply = await fetch(link.href);
      // Without a session the server sends its sign-in page, and says that all is well.
      const status = /\/login\.php\b/.test(reply.url) ? 401 : reply.status;
      if (!reply.ok || status === 401) throw new Error('HTTP ' + status);
      const blob = await reply.blob();
      const content = await toDataUrl(blob);
      post({
        tavikFile: 1,
        name: nameFrom(reply.headers.get('content-disposition')) || name || 'dosya',
        mime: blob.type,
        b64: content.split(',')[1] ?? '',
      });
    } catch (error) {
      post({ tavikFile: 1, error: textOf(error) });
    }
  };

  HTMLAnchorElement.prototype.click = function () {
    if (isInApp() && isDl(this)) grab(this);
    else HTMLElement.prototype.click.call(this);
  };

  const onClick = event => {
    const link = event.target.closest?.('a[href]');
    if (!link || !isInApp() || event.defaultPrevented || !isDl(link)) return;
    event.preventDefault();
    grab(link);
  };
  const listen = () => document.addEventListener('click', onClick);
  listen();

  // A page that writes itself anew loses everybody who listened to it.
  const openDocument = document.open;
  document.open = (...given) => {
    const opened = openDocument.apply(document, given);
    listen();
    return opened;
  };
`;
