export { default } from '@/features/setup/project/ProjectSetup';
