export { default } from '@/features/work/tracking/Tracking';
