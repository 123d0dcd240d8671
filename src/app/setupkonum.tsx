export { default } from '@/features/setup/siteAreas/SiteAreas';
