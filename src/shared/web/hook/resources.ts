import { js } from './js';

/** What a printed page takes with it: it is drawn outside the session, where its links lead nowhere. */
export const RESOURCES = js`
  const absolute = (address, base) => {
    try {
      return new URL(address, base).href;
    } catch {
      return address;
    }
  };

  const toDataUrl = blob =>
    new Promise((resolve, reject) => {
      const reader = new FileReader();
      reader.onload = () => resolve(reader.result);
      reader.onerror = () => reject(reader.error);
      reader.readAsDataURL(blob);
    });

  // By address: what was fetched once, or is on its way, serves every later print too.
  const fetched = new Map();
  const once = (address, load) => {
    if (!fetched.has(address)) {
      const giveUp = new Promise(resolve => setTimeout(resolve, 60000, ''));
      fetched.set(address, Promise.race([load().catch(() => ''), giveUp]));
    }
    return fetched.get(address);
  };

  // The data URL of a picture or font; empty for anything else, such as the sign-in page of a lost session.
  const embed = (address, isFont = false) =>
    once(address, async () => {
      const reply = await fetch(address);
      const blob = await reply.blob();
      return reply.ok && (isFont || blob.type.startsWith('image/')) ? toDataUrl(blob) : '';
    });

  const fixUrls = (css, base) =>
    css.replace(/url\(\s*("[^"]*"|'[^']*'|[^"')]*?)\s*\)/gi, (whole, quoted) => {
      const address = quoted.replace(/^["']|["']$/g, '');
      return /^(data:|#|$)/i.test(address) ? whole : 'url("' + absolute(address, base) + '")';
    });

  const FONT = /url\("([^"]+\.(?:woff2?|ttf|otf)(?:\?[^"]*)?)"\)/gi;

  const inlineFonts = async css => {
    const own = [...css.matchAll(FONT)].map(found => found[1]).filter(url => url.startsWith(location.origin + '/'));
    const fonts = new Map();
    await Promise.all(own.map(async url => fonts.set(url, await embed(url, true))));
    return css.replace(FONT, (whole, url) => (fonts.get(url) ? 'url("' + fonts.get(url) + '")' : whole));
  };

  const cssOf = address =>
    once(address, async () => {
      const reply = await fetch(address);
      return reply.ok ? inlineFonts(fixUrls(await reply.text(), reply.url)) : '';
    });
`;
