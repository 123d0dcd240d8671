export { default } from '@/features/closeout/Ozet';
