export { default } from '@/features/home/report/Ilerleme';
