export { default } from '@/features/planning/scheduleFiles/Schedule';
