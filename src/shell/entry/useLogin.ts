import { useEffect, useRef, useState } from 'react';
import { messageOf } from '@/core/messageOf';
import { useSession } from '@/core/session/useSession';

/** What the user has typed to sign in, and sending it. */
export function useLogin() {
  const { login, lang } = useSession();
  const [username, setUsername] = useState('');
  const [password, setPassword] = useState('');
  const [error, setError] = useState('');
  const [isBusy, setBusy] = useState(false);
  const isSending = useRef(false);
  const isComplete = username.trim() !== '' && password !== '';

  // The message would stay in the old language.
  useEffect(() => setError(''), [lang]);

  async function submit() {
    if (isSending.current || !isComplete) return;
    isSending.current = true;
    setBusy(true);
    setError('');
    try {
      // On success the screen goes, still busy.
      await login(username.trim(), password);
    } catch (failure) {
      setError(messageOf(failure));
      setBusy(false);
      isSending.current = false;
    }
  }

  return { username, setUsername, password, setPassword, isComplete, isBusy, error, submit };
}
