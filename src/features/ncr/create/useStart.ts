import { useEffect } from 'react';
import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { usePageSheet } from '@/kit/useSheet';
import { useLinkRef } from '@/shell/nav/useLinkRef';
import { ncrPath } from '../model/path';
import type { NcrStart } from '../pieces';
import type { NcrScope } from '../records';

/** What creation begins with, while its sheet is open. A link may want it: "1", or "pos:12" for a part. */
export function useStart(scope: NcrScope, mayCreate: boolean, wanted = '', hasRecord = false) {
  const sheet = usePageSheet<NcrStart>(ncrPath(scope, 'new'));
  const [start, open] = sheet;
  const isDue = useLinkRef(!!wanted);
  useEffect(() => {
    // The shell may have opened a sheet again, for what waits in it.
    if (!mayCreate || hasRecord || start || !isDue.current) return;
    isDue.current = false;
    if (wanted === '1') open({});
    const [, kind, id] = /^(pos|group):(.+)$/.exec(wanted) ?? [];
    if (!id) return;
    let isWanted = true;
    api<{ unit: NcrStart['unit'] }>(ncrPath(scope, 'unit', `&kind=${kind}&id=${encodeURIComponent(id)}`)).then(
      ({ unit }) => isWanted && open({ unit }),
      error => isWanted && say(messageOf(error)),
    );
    return () => {
      isWanted = false;
    };
  }, [mayCreate, wanted]);
  return sheet;
}
