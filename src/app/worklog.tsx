export { default } from '@/features/work/log/WorkLog';
