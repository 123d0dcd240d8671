export { default } from '@/features/home/closeout/Ozet';
