export { default } from '@/features/storage/Storage';
