export { default } from '@/features/finance/cashPlan/Budget';
