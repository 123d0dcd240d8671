export { default } from '@/features/people/certs/CertAudit';
