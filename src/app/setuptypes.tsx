export { default } from '@/shell/frame/NotBuiltYet';
