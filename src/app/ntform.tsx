export { default } from '@/features/claims/claimForm/ClaimForm';
