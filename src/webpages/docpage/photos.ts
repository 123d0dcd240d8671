const LONGEST = 1400;

/** A loaded photo as a smaller JPEG that needs no server. Fails for a photo of another site. */
export function asJpeg(photo: HTMLImageElement): string {
  const { naturalWidth, naturalHeight } = photo;
  const scale = Math.min(1, LONGEST / Math.max(naturalWidth, naturalHeight, 1));
  const canvas = photo.ownerDocument.createElement('canvas');
  canvas.width = Math.max(1, Math.round(naturalWidth * scale));
  canvas.height = Math.max(1, Math.round(naturalHeight * scale));
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  pen.fillStyle = '#fff';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.drawImage(photo, 0, 0, canvas.width, canvas.height);
  const address = canvas.toDataURL('image/jpeg', 0.82);
  canvas.width = canvas.height = 0;
  return address;
}

/** Does something with all of them, a few at a time: a phone can't hold thirty photos at once. */
export async function fewAtATime<T>(all: Iterable<T>, act: (each: T) => Promise<unknown>) {
  const waiting = [...all].values();
  await Promise.all(
    Array.from({ length: 3 }, async () => {
      for (const each of waiting) await act(each);
    }),
  );
}
