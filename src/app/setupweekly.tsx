export { default } from '@/features/setup/meetings/Weekly';
