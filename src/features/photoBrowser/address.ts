import { photoUrl } from '@/core/server/site';

/** Where the server keeps a photo: small for lists, whole for the viewer. */
export const photoAddress = (pid: number, key: string, size: 'thumb' | 'full') =>
  photoUrl(
    `/api/app_modules.php?a=img&pid=${pid}&t=${key.slice(0, 2)}&id=${encodeURIComponent(key.slice(3))}&size=${size}`,
  );
