export { default } from '@/features/quality/dossier/QualityDocument';
