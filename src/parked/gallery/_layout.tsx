export { default } from '@/ui/GalleryFrame';
