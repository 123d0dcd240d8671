export { default } from '@/features/people/crew/ProjCerts';
