import { useRef } from 'react';
import { asSeen } from '@/core/asSeen';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import type { ManagementHost } from '../host';
import type { ViewState } from '../records';

/** How a warning reads once it has ended. */
export const ENDED = { level: undefined, meeting: undefined, all: undefined };

/**
 * For what is done about a warning: when it has become another since the sheet opened, or a colleague has called a meeting
 * about it, the user hears of that first, and his next press counts. Null when it reads as wanted already.
 */
export function useWarningDeed({ state, look }: ManagementHost, key: string) {
  const seen = useRef(state);
  const warningIn = ({ risk }: ViewState) => risk?.w[key];

  return <Reply>(wanted: Record<string, unknown>, send: () => Promise<Reply>) =>
    asSeen({
      shown: seen.current,
      wanted,
      send,
      look: async () => (await look()).js,
      read(now) {
        const all = warningIn(now);
        return { level: all?.lv, meeting: all?.mno, all };
      },
      tell(fact, now) {
        seen.current = now;
        const warning = warningIn(now);
        if (!warning) return t('Bu kayıt artık yok.');
        const { lv, mno: n, md: d } = warning;
        const news = fact === 'level' ? wt(`yn.lv.${lv}`) : n && wt('yn.oz.meeting', { n, d });
        return dotted(t('Bu arada başkası kaydetti'), news);
      },
    });
}
