import { liveStore } from '@/core/liveStore';

type Progress = { done: number; total: number; skipRest: () => void };

/** How far a document's photos are, while they load. */
export const photoProgress = liveStore<Progress | null>(null);

/**
 * Loads a document's photos one after another: several at once don't fit into a phone's memory. The user sees how far
 * it is and may go on without the rest, which are null then.
 */
export async function loadPhotos<T, R>(photos: T[], load: (photo: T) => Promise<R>): Promise<(R | null)[]> {
  const loaded: (R | null)[] = [];
  let isSkipped = false;
  let skipRest = () => {};
  const skipped = new Promise<null>(resolve => {
    skipRest = () => {
      isSkipped = true;
      resolve(null);
    };
  });
  try {
    for (const photo of photos) {
      photoProgress.write({ done: loaded.length, total: photos.length, skipRest });
      loaded.push(isSkipped ? null : await Promise.race([load(photo), skipped]));
    }
  } finally {
    photoProgress.write(null);
  }
  return loaded;
}
