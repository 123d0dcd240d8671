export { default } from '@/features/users/Users';
