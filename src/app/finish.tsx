export { default } from '@/features/home/closeout/Finish';
