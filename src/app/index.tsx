export { default } from '@/features/home/start/Home';
