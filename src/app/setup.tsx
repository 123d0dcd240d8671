export { default } from '@/features/setup/checklist/ToSetup';
