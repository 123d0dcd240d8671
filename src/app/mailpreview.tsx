export { default } from '@/features/home/mail/MailPreview';
