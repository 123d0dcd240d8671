export { default } from '@/features/home/projects/Projects';
