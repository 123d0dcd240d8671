import { useEffect, useState } from 'react';
import { addTexts, textsOf, useWebDict } from '@/core/server/webDict';
import { lang } from '@/core/texts';
import { keep, kept, PATIENCE_MS } from './useKept';

/** `useWebDict` for a page whose data is kept on the phone: without its texts nobody could read it there. */
export function useKeptDict(...prefixes: string[]) {
  const dict = useWebDict(...prefixes);
  const name = `texts-${lang()}-${prefixes.join('')}`;
  const [copied, setCopied] = useState('');

  useEffect(() => {
    if (dict.ready) return void keep(name, { reply: textsOf(prefixes), at: Date.now() });
    let isWaiting = true;
    async function showKept() {
      const copy = await kept(name);
      if (!copy || !isWaiting) return;
      addTexts(copy.reply as Record<string, string>);
      setCopied(name);
    }
    const timer = setTimeout(showKept, dict.err ? 0 : PATIENCE_MS);
    return () => {
      isWaiting = false;
      clearTimeout(timer);
    };
  }, [name, dict.ready, dict.err]);

  return copied === name ? { ...dict, ready: true, err: '' } : dict;
}
