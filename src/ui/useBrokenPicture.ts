import { useState } from 'react';

/**
 * Whether the picture at this address could not be loaded. The address is what counts: a row of a long list is used
 * again for other pictures.
 */
export function useBrokenPicture(uri: string | null | undefined) {
  const [brokenUri, setBrokenUri] = useState<string | null | undefined>('');
  return { isBroken: brokenUri === uri, onError: () => setBrokenUri(uri) };
}
