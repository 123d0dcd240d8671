import { today } from '@/core/dates';

/** What is spent has a day up to today; what is only expected may have any. */
export const spentOn = (kind: string, day: string) => (kind === 'actual' && day > today() ? today() : day);

/** For the calendar of such a day. */
export const lastDay = (kind: string) => (kind === 'actual' ? { max: today() } : undefined);
