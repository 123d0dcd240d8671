import type { OfflineOp, QueuedFile } from './records';

/** A record's photos are uploaded first, if there are any: it names the files that the server has made of them. */
export const afterPhotos = (photos: readonly QueuedFile[], path: string, record: OfflineOp): OfflineOp[] =>
  photos.length
    ? [
        { path, files: [...photos] },
        { ...record, use: [['photos', 0, 'files']] },
      ]
    : [record];
