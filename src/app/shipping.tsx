export { default } from '@/features/shipping/board/Shipping';
