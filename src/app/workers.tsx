export { default } from '@/features/people/crew/Workers';
