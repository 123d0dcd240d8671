export { default } from '@/features/claims/internal/Engel';
