export { default } from '@/features/projects/Projects';
