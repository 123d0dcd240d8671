export { default } from '@/features/claims/claimForm/ClaimPage';
