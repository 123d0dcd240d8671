export { default } from '@/features/claims/changeOrders/Nachtrag';
