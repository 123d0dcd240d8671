export { default } from '@/shared/report/PictureView';
