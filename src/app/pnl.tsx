export { default } from '@/features/finance/profitAndLoss/Pnl';
