export { default } from '@/features/claims/claimForm/NtFormNative';
