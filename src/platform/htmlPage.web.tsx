import { useRef } from 'react';
import type { HtmlPage as PhonePage } from './htmlPage';

/** The same as htmlPage.tsx in a frame, which shares the server's address and in which links do nothing. */
export const HtmlPage: typeof PhonePage = ({ html, onLoad }) => {
  const frame = useRef<HTMLIFrameElement>(null);

  function show() {
    frame.current?.contentDocument?.addEventListener('click', event => event.preventDefault());
    onLoad();
  }

  return (
    <iframe
      ref={frame}
      title="HTML"
      srcDoc={html}
      sandbox="allow-same-origin"
      onLoad={show}
      style={{ border: 0, width: '100%', height: '100%' }}
    />
  );
};
