import { useEffect, useState } from 'react';
import { reader } from '@/core/data/reader';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';

/** A part of the project; `kind` is "group" for an assembly, anything else is a position. */
export type FoundPart = { kind: string; id: string | number; label: string; descr?: string | null };

const readFound = reader<{ items: FoundPart[] }>({ items: [] });

const PAUSE_MS = 250;

/** The parts of a project that a text finds; all that fit while it is empty. The server is asked once typing rests. */
export function usePartSearch(project: number) {
  const [typed, setTyped] = useState('');
  const [wanted, setWanted] = useState('');
  useEffect(() => {
    const pause = setTimeout(() => setWanted(typed.trim()), PAUSE_MS);
    return () => clearTimeout(pause);
  }, [typed]);

  const address = `/api/inspections.php?a=search&project=${project}&q=${encodeURIComponent(wanted)}`;
  const query = useData(() => api(address).then(reply => readFound(reply).items), [address]);
  return { typed, setTyped, query };
}
