export { default } from '@/features/setup/meetings/Kickoff';
