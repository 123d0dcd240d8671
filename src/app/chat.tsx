export { default } from '@/features/chat/Chat';
