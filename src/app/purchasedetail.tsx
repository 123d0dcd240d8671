export { default } from '@/features/purchasing/detail/PurchaseDetail';
