import type { NcrPhoto } from '../records';

/** Where a photo lies; empty for one that is lost, and for an address that isn't the one it must have. */
export function ncrPhotoPath({ ok, t: store, id, full }: NcrPhoto): string {
  if (!ok || !/^(fp|mf)$/.test(store) || !/^[0-9a-f-]+$/i.test(id)) return '';
  const path = `/api/ncr.php?a=photo&t=${store}&id=${id}${store === 'fp' ? '&size=full' : ''}`;
  return path === full ? path : '';
}
