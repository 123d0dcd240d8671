import { useEffect } from 'react';
import { frontPage } from '@/core/frontPage';
import { useSession } from '@/core/session/useSession';
import { linkOf } from '../links/resolve';
import { contextPid, useFrontRoute } from './route';

/** Keeps `frontPage` up to date. */
export function useFrontPage() {
  const route = useFrontRoute();
  const pid = contextPid(route, useSession().pid);
  const link = linkOf(route.name, { ...route.params, ...(pid && { pid }) });
  useEffect(() => frontPage.write(link), [link]);
}
