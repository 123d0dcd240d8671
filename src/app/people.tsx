export { default } from '@/features/people/pool/People';
