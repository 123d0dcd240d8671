export { default } from '@/features/photoBrowser/Photos';
