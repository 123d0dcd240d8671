export { default } from '@/features/parts/material/Material';
