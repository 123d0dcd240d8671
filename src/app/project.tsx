export { default } from '@/features/home/dashboard/Dashboard';
