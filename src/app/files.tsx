export { default } from '@/features/projectFiles/Files';
