export { default } from '@/features/setup/budget/Budget';
