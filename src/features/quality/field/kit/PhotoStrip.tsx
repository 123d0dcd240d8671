import { useEffect, useState } from 'react';
import type { PickedFile } from '@/core/server/client';
import { shownAt } from '@/platform/files';
import { Thumbs } from '@/ui/Thumbs';

type Props = {
  /** Addresses of those that the server has. */
  stored?: readonly string[];
  /** Those that it doesn't have yet. Without a way to remove them they wait for a connection. */
  local?: readonly PickedFile[];
  onRemoveLocal?: (place: number) => void;
  size?: number;
};

export function PhotoStrip({ stored = [], local = [], onRemoveLocal, size }: Props) {
  const [shown, setShown] = useState<Record<string, string>>({});
  useEffect(() => {
    for (const { uri } of local) {
      shownAt(uri).then(
        address => setShown(last => ({ ...last, [uri]: address })),
        () => {},
      );
    }
  }, [local.map(({ uri }) => uri).join()]);

  const photos = local.map(({ uri }, i) => ({
    uri: shown[uri] ?? uri,
    isWaiting: !onRemoveLocal,
    onRemove: onRemoveLocal && (() => onRemoveLocal(i)),
  }));
  return <Thumbs size={size} photos={[...stored.map(uri => ({ uri })), ...photos]} />;
}
