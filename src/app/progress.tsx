export { default } from '@/features/steel/tracking/ProgressScreen';
