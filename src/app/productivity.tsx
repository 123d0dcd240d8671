export { default } from '@/features/steel/productivity/ProductivityScreen';
