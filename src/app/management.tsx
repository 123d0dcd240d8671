export { default } from '@/features/management/view/Management';
