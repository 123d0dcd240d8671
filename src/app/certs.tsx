export { default } from '@/features/people/certs/Certs';
