export { default } from '@/features/purchasing/request/PurchaseRequest';
