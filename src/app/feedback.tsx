export { default } from '@/features/feedback/Feedback';
