export { default } from '@/features/setup/checklist/Checklist';
