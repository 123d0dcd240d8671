export { default } from '@/features/ncr/register/Ncr';
