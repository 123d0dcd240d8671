export { default } from '@/features/meetings/Meetings';
