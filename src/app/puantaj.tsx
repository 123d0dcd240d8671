export { default } from '@/features/daily/timesheet/Puantaj';
