import { useEffect } from 'react';
import { useLeaveGuard } from '@/core/leaving';
import { useLive } from '@/core/liveStore';
import { ownWork } from '@/core/session/ownWork';
import { mergePhotos } from '@/shared/forms/mergePhotos';

/** What the user has made of the photos, and which there were. */
type Photos = { opened: string[]; shown: string[]; picked?: { uri: string }[] };

/** Too large to be written down at each pause in typing: all that is kept is how many there were, to say that they are gone. */
const photosOf = ownWork<Photos | null>(
  null,
  'claim photos',
  own =>
    own && {
      opened: [],
      shown: [],
      picked: own.shown.filter(photo => !own.opened.includes(photo)).map(() => ({ uri: '' })),
    },
);

/** The photos of a claim, with those of a colleague that came since. */
export function usePhotos(name: string, stored: string[]) {
  const own = photosOf(name);
  const read = () => mergePhotos(stored, own.read()?.shown ?? stored, own.read()?.opened ?? stored);
  useLive(own);
  const photos = read();
  const isTouched = photos.length !== stored.length || photos.some((photo, i) => photo !== stored[i]);
  const forget = () => own.write(null);
  useLeaveGuard(isTouched, { forget });
  useEffect(() => {
    if (!isTouched) forget();
  }, []);

  return {
    photos,
    isTouched,
    forget,
    edit: (change: (photos: string[]) => string[]) => own.write({ opened: stored, shown: change(read()) }),
    /** They go along to the new claim of this name. */
    moveTo(next: string) {
      forget();
      photosOf(next).write(photos.length ? { opened: [], shown: photos } : null);
    },
  };
}
