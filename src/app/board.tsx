export { default } from '@/features/production/board/Board';
