export { default } from '@/features/reminders/Reminders';
