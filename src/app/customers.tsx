export { default } from '@/features/customers/Customers';
