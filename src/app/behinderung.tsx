export { default } from '@/features/claims/notices/Behinderung';
