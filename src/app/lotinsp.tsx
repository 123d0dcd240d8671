export { default } from '@/features/quality/lot/LotInsp';
