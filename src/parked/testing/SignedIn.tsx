import { type ReactNode, useEffect } from 'react';
import { login } from '@/core/session/session';
import { useSession } from '@/core/session/useSession';
import { PASSWORD } from '../../../standin/users/sample';

/** A whole page in the gallery, as a manager sees it: there it has no way in of its own. */
export function SignedIn({ children }: { children: ReactNode }) {
  const { me } = useSession();
  useEffect(() => {
    login('selin', PASSWORD);
  }, []);
  return me && children;
}
