export { default } from '@/features/quality/desk/Quality';
