export { default } from '@/features/weekReport/Ilerleme';
