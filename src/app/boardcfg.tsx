export { default } from '@/features/steel/settings/BoardSettings';
