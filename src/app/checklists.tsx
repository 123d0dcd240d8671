export { default } from '@/features/quality/checklists/Checklists';
