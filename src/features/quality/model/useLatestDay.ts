import { useToday } from '@/core/useToday';
import { latestDay } from './when';

/** The day that it is, also when the phone comes out of the pocket in the morning with the screen as it was left. */
export const useLatestDay = (loaded: string) => latestDay(loaded, useToday());
