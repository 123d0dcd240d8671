export { default } from '@/features/purchasing/list/Purchase';
