export { default } from '@/features/mail/MailPreview';
