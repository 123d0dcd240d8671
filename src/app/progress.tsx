export { default } from '@/features/production/tracking/ProgressScreen';
