export { default } from '@/features/siteDiary/DiaryScreen';
