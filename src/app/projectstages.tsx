export { default } from '@/features/planning/stages/ProjectStages';
