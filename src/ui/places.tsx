import { createContext, type ReactNode, useContext, useLayoutEffect, useState } from 'react';
import { type LiveStore, liveStore, useLive } from '@/core/liveStore';
import { SheetCtx } from './keyboard';

/** Places on the frame of a page for buttons that only its content knows. */
type Places = { head: LiveStore<ReactNode>; foot: LiveStore<ReactNode> };

const PlacesCtx = createContext<Places | null>(null);

const EMPTY = liveStore<ReactNode>(null);

/** Around a page, with its frame. */
export function WithPlaces({ children }: { children: ReactNode }) {
  const [places] = useState((): Places => ({ head: liveStore<ReactNode>(null), foot: liveStore<ReactNode>(null) }));
  return <PlacesCtx value={places}>{children}</PlacesCtx>;
}

/** What the page's content has put there. */
export const usePlaced = (name: keyof Places) => useLive(useContext(PlacesCtx)?.[name] ?? EMPTY);

/** Draws its children in that place of the page around it; where they stand, in a sheet and without a page. */
const placed = (name: keyof Places) =>
  function Placed({ children }: { children: ReactNode }) {
    const isInSheet = useContext(SheetCtx);
    const page = useContext(PlacesCtx)?.[name];
    const place = isInSheet ? undefined : page;
    useLayoutEffect(() => place?.write(children));
    useLayoutEffect(() => () => place?.write(null), [place]);
    return place ? null : children;
  };

/** The deeds of what the page shows just now, in the row of its title: the main one last. */
export const HeadDeeds = placed('head');

/** In the bar that stays at the foot of the page: what saves a form. */
export const FootBar = placed('foot');
