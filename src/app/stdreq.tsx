export { default } from '@/features/serial/requests/ProjectRequests';
