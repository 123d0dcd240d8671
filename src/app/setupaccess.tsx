export { default } from '@/features/setup/people/Access';
