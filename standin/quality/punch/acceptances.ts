import type { StoredAcceptance } from '@/features/quality/punch/records';
import { filesOf } from '../../projects/office';
import { store } from '../../store';

/** What is known of the acceptance before anybody has written it. */
export const acceptances = store((state, pid: number): StoredAcceptance => {
  const { client = '', location = '' } = filesOf(state).find(({ entry }) => entry.id === pid) ?? {};
  return { client, place: location };
});
