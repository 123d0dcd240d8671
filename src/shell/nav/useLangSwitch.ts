import { useRef, useState } from 'react';
import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { useSession } from '@/core/session/useSession';
import { type Lang, t } from '@/core/texts';

/** The language choice behind every switch: one change at a time, none for the language in force. */
export function useLangSwitch() {
  const { lang, setLang } = useSession();
  const isRunning = useRef(false);
  const [pending, setPending] = useState<Lang | null>(null);

  async function choose(code: Lang) {
    if (isRunning.current || code === lang) return;
    isRunning.current = true;
    setPending(code);
    try {
      await setLang(code);
    } catch (error) {
      say(t('Dili değiştirmek için bağlantı gerekir.'), messageOf(error));
    } finally {
      isRunning.current = false;
      setPending(null);
    }
  }

  return { lang, pending, choose };
}
