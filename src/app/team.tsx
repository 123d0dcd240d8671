export { default } from '@/features/people/team/Team';
