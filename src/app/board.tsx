export { default } from '@/features/steel/board/Board';
