export { default } from '@/shell/frame/NotFound';
