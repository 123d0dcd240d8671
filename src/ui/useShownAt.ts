import { useEffect, useState } from 'react';
import { shownAt } from '@/platform/files';

/** The address that a picture loads: a browser has another one for the app's own files. */
export function useShownAt(uri: string): string {
  const [shown, setShown] = useState({ uri, at: uri });
  useEffect(() => {
    let isHere = true;
    shownAt(uri).then(
      at => isHere && at !== uri && setShown({ uri, at }),
      () => {},
    );
    return () => {
      isHere = false;
    };
  }, [uri]);
  return shown.uri === uri ? shown.at : uri;
}
