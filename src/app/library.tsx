export { default } from '@/features/library/Library';
