import { useEffect, useState } from 'react';
import { reader } from '@/core/data/reader';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import type { ChosenPart } from './form';

export type FoundPart = ChosenPart & { descr?: string | null };

/** `kind` is "group" for an assembly, anything else is a position. */
type Reply = { items: { kind: string; id: string | number; label: string; descr?: string | null }[] };

const readReply = reader<Reply>({ items: [] });

/** The parts that a text finds: as many as a list can show, or all of them. */
export async function findParts(project: number, text: string, isAll = false): Promise<FoundPart[]> {
  const address = `/api/inspections.php?a=search&project=${project}&q=${encodeURIComponent(text)}${isAll ? '&all=1' : ''}`;
  const { items } = readReply(await api(address));
  return items.map(({ kind, id, ...part }) => ({ ...part, kind: kind === 'group' ? 'group' : 'pos', id: String(id) }));
}

const PAUSE_MS = 250;

/** The parts of a project that a text finds; all that fit while it is empty. The server is asked once typing rests. */
export function usePartSearch(project: number) {
  const [typed, setTyped] = useState('');
  const [wanted, setWanted] = useState('');
  useEffect(() => {
    const pause = setTimeout(() => setWanted(typed.trim()), PAUSE_MS);
    return () => clearTimeout(pause);
  }, [typed]);

  const query = useData(() => findParts(project, wanted), [project, wanted]);
  return { typed, setTyped, query };
}
