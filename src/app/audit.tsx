export { default } from '@/features/quality/field/audit/Audit';
