export { default } from '@/features/parts/revisions/PartRev';
