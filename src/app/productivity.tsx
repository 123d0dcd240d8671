export { default } from '@/features/production/productivity/ProductivityScreen';
