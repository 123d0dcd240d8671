import type { MeetingTopic } from '@/features/tasks/base/records';
import type { State } from '../state';
import { store } from '../store';
import { say, type Words } from '../words';

// topics(state, pid)               what the meetings of a project are about, in their order: change it in place
// topicsIn(state, pid, lang)       the same as a user reads it

/** What users have named is a text. */
export type Topic = { code: string; name: string | Words; color: string };

const TOPICS: [code: string, name: Words, color: string][] = [
  ['tech', ['Teknik', 'Technik', 'Engineering'], '#2F6FD1'],
  ['site', ['Şantiye', 'Baustelle', 'Site'], '#B98310'],
  ['buy', ['Satın alma', 'Einkauf', 'Purchasing'], '#6E4BC4'],
  ['client', ['Müşteri', 'Kunde', 'Client'], '#2E8B6E'],
];

export const topics = store((_, _pid: number): Topic[] => TOPICS.map(([code, name, color]) => ({ code, name, color })));

export const topicsIn = (state: State, pid: number, lang?: string): MeetingTopic[] =>
  topics(state, pid).map(({ name, ...topic }) => ({
    ...topic,
    name: typeof name === 'string' ? name : say(lang, name),
  }));
