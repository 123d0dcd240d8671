export { default } from '@/features/setup/dates/Dates';
