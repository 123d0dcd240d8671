export { default } from '@/shared/web/WebPage';
