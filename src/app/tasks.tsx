export { default } from '@/features/tasks/mine/Tasks';
