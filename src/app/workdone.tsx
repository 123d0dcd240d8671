export { default } from '@/features/work/done/WorkDone';
