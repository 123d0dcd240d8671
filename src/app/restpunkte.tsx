export { default } from '@/features/quality/punch/Restpunkte';
