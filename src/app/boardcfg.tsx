export { default } from '@/features/production/settings/BoardSettings';
