export { default } from '@/features/quality/list/Inspections';
