export { default } from '@/features/closeout/Finish';
