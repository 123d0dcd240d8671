import type { ReactNode } from 'react';
import { useRoleGate } from '../frame/NoAccess';
import { Page } from '../frame/Page';
import { useHere } from '../nav/route';
import { ScreenBoundary } from './ScreenBoundary';

/**
 * Around every screen. One that the user's role may not open is never mounted, so it loads nothing; and for another
 * project it starts afresh: the figures and the half-typed texts of one never stand under the other.
 */
export function ScreenFrame({ children }: { children: ReactNode }) {
  const { pid } = useHere();
  const refusal = useRoleGate();
  return <ScreenBoundary key={pid}>{refusal ? <Page>{refusal}</Page> : children}</ScreenBoundary>;
}
