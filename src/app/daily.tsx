export { default } from '@/features/daily/Daily';
