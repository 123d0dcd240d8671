export { default } from '@/features/quality/dossier/QualDossier';
