export { default } from '@/features/planning/lookahead/Lookahead';
