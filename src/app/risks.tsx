export { default } from '@/features/risks/Risks';
