import { useEffect } from 'react';
import { loadedStore } from '@/core/data/cache';
import { useLive } from '@/core/liveStore';
import { api } from '@/core/server/client';
import { freshLoads, writeIfNew } from './freshLoads';
import type { InboxReply } from './records';

export type InboxCounts = { chats: number; tasks: number; rem: number; fbAdmin: boolean; fbNew: number };

const NONE: InboxCounts = { chats: 0, tasks: 0, rem: 0, fbAdmin: false, fbNew: 0 };

const counts = loadedStore(NONE);
const loads = freshLoads();

/** Unread chats, open tasks and the like. A screen that knows better says so with `setInbox`. */
export const setInbox = (part: Partial<InboxCounts>) => writeIfNew(counts, { ...counts.read(), ...part });

/** A missing count is none. */
const takeCounts = (reply: InboxReply) =>
  setInbox({
    chats: Number(reply.chats) || 0,
    tasks: Number(reply.tasks) || 0,
    rem: Number(reply.rem) || 0,
    fbAdmin: Boolean(reply.fb_admin),
    fbNew: Number(reply.fb_new) || 0,
  });

/** The side menu's record brings the same counts. */
export function takeInbox(reply: InboxReply) {
  loads.markFresh('');
  takeCounts(reply);
}

/** What is under way may have been counted before the change that somebody asks for. */
let running: Promise<void> = Promise.resolve();

export async function loadInbox(force = false): Promise<InboxCounts> {
  if (force) await running;
  // A failed load counts as one too: the server gets its 30 seconds of peace.
  const fetch = () => api<InboxReply>('/api/app_inbox.php?a=boot').catch(() => null);
  const load = loads.load('', force, fetch, reply => reply && takeCounts(reply));
  running = Promise.all([running, load]).then(() => {});
  await load;
  return counts.read();
}

export function useInbox() {
  useEffect(() => {
    loadInbox();
  }, []);
  return { ...useLive(counts), refresh: () => loadInbox() };
}
