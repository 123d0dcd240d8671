export { default } from '@/features/setup/partTypes/SetupTypes';
