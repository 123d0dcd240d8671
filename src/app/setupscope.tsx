export { default } from '@/features/setup/scope/SetupScope';
