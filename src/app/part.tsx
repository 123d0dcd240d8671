export { default } from '@/features/parts/part/Part';
