export { default } from '@/features/setup/partsList/PartsList';
