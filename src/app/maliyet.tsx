export { default } from '@/features/finance/costControl/Maliyet';
