export { default } from '@/features/planning/stagePlan/Stages';
