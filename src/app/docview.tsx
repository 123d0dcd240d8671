export { default } from '@/shared/report/DocView';
