export { default } from '@/features/setup/partInclusion/PartInclusion';
