export { default } from '@/features/work/board/Board';
