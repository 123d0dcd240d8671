export { default } from '@/features/home/photos/Photos';
