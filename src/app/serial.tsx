export { default } from '@/features/serial/Serial';
