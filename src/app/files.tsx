export { default } from '@/features/home/files/Files';
