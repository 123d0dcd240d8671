import { useGlobalSearchParams, usePathname } from 'expo-router';
import { createContext, useContext } from 'react';
import { useSession } from '@/core/session/useSession';
import { entryForRoute } from '../links/resolve';

/** The screen that is showing: its name and its parameters, as the router gives them. */
export type Route = { name: string; params: Record<string, string | undefined> };

/** A route as the navigator holds it, whose parameters are percent-encoded once more than they were given. */
export const toRoute = (name: string, params: object = {}): Route => ({
  name,
  params: Object.fromEntries(Object.entries(params).map(([key, value]) => [key, decoded(value)])),
});

function decoded(value: unknown): string | undefined {
  if (value === undefined || value === null) return undefined;
  try {
    return decodeURIComponent(String(value));
  } catch {
    return String(value);
  }
}

/** Each screen stands in its own; outside of them it is the home screen's. */
export const RouteCtx = createContext<{ name: string; params?: object }>({ name: 'index' });

/** The route of the screen that asks, also while another one lies in front of it. */
export function useRoute(): Route {
  const { name, params } = useContext(RouteCtx);
  return toRoute(name, params);
}

/** The route of the screen in front, for what stands outside the screens. */
export const useFrontRoute = (): Route => ({
  name: usePathname().split('/')[1] || 'index',
  params: useGlobalSearchParams<Record<string, string>>(),
});

/** The project that a screen is about: the one in its address, else the chosen one on screens of a project, else 0. */
export function contextPid({ name, params }: Route, chosen: number | null): number {
  // No page of the platform stands for the bill of materials.
  const isProjectScreen = entryForRoute(name, params)?.scope === 'project' || name === 'material';
  return Number(params.pid) || (isProjectScreen ? (chosen ?? 0) : 0);
}

/** Where a screen stands in the app: its route and the project it is about. */
export type Here = Route & { pid: number };

export function useHere(pid?: number | null): Here {
  const route = useRoute();
  const session = useSession();
  return { ...route, pid: pid == null ? contextPid(route, session.pid) : Number(pid) };
}
