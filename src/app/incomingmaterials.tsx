export { default } from '@/features/purchasing/receipt/IncomingMaterials';
