export { default } from '@/features/dismantling/Demontaj';
