export { default } from '@/features/daily/hours/HoursSummary';
