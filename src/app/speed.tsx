export { default } from '@/features/planning/speed/Speed';
