export { default } from '@/features/chat/inbox/Chats';
