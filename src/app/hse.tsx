export { default } from '@/features/safety/Safety';
