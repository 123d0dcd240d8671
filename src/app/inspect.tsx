export { default } from '@/features/quality/field/inspect/Inspect';
