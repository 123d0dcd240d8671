import type { ReactNode } from 'react';
import { clearDataCache } from '@/core/data/cache';
import { useRoleGate } from '../frame/NoAccess';
import { Page } from '../frame/Page';
import { useHere } from '../nav/route';
import { OldDataLine } from './OldDataLine';
import { ScreenBoundary } from './ScreenBoundary';

/**
 * Around every screen. One that the user's role may not open is never mounted, so it loads nothing; and for another
 * project it starts afresh: the figures and the half-typed texts of one never stand under the other.
 */
export function ScreenFrame({ children }: { children: ReactNode }) {
  const { pid } = useHere();
  const refusal = useRoleGate();
  return (
    // The reply that a screen can't draw may lie there.
    <ScreenBoundary key={pid} onRetry={clearDataCache}>
      <OldDataLine />
      {refusal ? <Page>{refusal}</Page> : children}
    </ScreenBoundary>
  );
}
