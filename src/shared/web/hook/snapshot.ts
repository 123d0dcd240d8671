import { js } from './js';

/** A page as one HTML text that needs neither the session nor the page itself. */
export const SNAPSHOT = js`
  const copyField = (live, copy) => {
    if (live.localName === 'textarea') copy.textContent = live.value;
    else if (live.localName === 'select') {
      [...copy.options].forEach((option, i) => option.toggleAttribute('selected', live.options[i].selected));
    } else if (/^(checkbox|radio)$/.test(live.type)) copy.toggleAttribute('checked', live.checked);
    else if (/^(password|file)$/.test(live.type)) copy.removeAttribute('value');
    else copy.setAttribute('value', live.value);
  };

  const copyDrawing = (live, copy) => {
    const picture = document.createElement('img');
    try {
      picture.src = live.toDataURL('image/png');
    } catch {
      // It holds a picture of another site and can't be read.
      return;
    }
    const width = live.style.width || live.offsetWidth + 'px';
    const height = live.style.height || live.offsetHeight + 'px';
    picture.setAttribute('style', live.style.cssText + 'width:' + width + ';height:' + height);
    picture.className = live.className;
    copy.replaceWith(picture);
  };

  // Whatever can change is read before the first wait: the page may close a print frame at once.
  const snap = async doc => {
    const base = /^http/.test(doc.baseURI) ? doc.baseURI : location.href;
    // In a document of its own the copy loads nothing.
    const copy = document.implementation.createHTMLDocument('').importNode(doc.documentElement, true);
    const all = selector => [...copy.querySelectorAll(selector)];

    for (const [selector, carry] of [['input, textarea, select', copyField], ['canvas', copyDrawing]]) {
      const live = doc.querySelectorAll(selector);
      all(selector).forEach((element, i) => carry(live[i], element));
    }
    for (const element of all('script, noscript, template, picture source, iframe[data-tavik-print]')) element.remove();
    for (const element of all('[style*="url("]')) {
      element.setAttribute('style', fixUrls(element.getAttribute('style'), base));
    }

    await Promise.all([
      ...all('style').map(async style => {
        style.textContent = await inlineFonts(fixUrls(style.textContent, base));
      }),
      ...all('link[rel="stylesheet" i][href]').map(async link => {
        const style = document.createElement('style');
        if (link.media) style.media = link.media;
        link.replaceWith(style);
        style.textContent = await cssOf(absolute(link.getAttribute('href'), base));
      }),
      ...all('img[src]:not([src=""])').map(async picture => {
        const address = absolute(picture.getAttribute('src'), base);
        picture.removeAttribute('srcset');
        picture.removeAttribute('loading');
        picture.setAttribute('src', address);
        if (!address.startsWith('data:')) picture.setAttribute('src', (await embed(address)) || address);
      }),
    ]);

    if (!copy.querySelector('head')) copy.prepend(document.createElement('head'));
    const head = copy.querySelector('head');
    for (const [name, attribute, value] of [['base', 'href', base], ['meta', 'charset', 'utf-8']]) {
      if (head.querySelector(name + '[' + attribute + ']')) continue;
      const element = document.createElement(name);
      element.setAttribute(attribute, value);
      head.prepend(element);
    }
    return '<!DOCTYPE html>' + copy.outerHTML;
  };
`;
