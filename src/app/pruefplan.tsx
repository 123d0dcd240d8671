export { default } from '@/features/quality/plan/Pruefplan';
