import { wt } from '@/core/server/webDict';
import { Tabs } from '@/kit/Tabs';
import { replace } from '@/shell/links/go';
import { resolveHref } from '@/shell/links/resolve';

type Tab = 'register' | 'audit';

/** One takes the place of the other: "back" leads out of both. */
export const CertTabs = ({ value, pid }: { value: Tab; pid: number }) => (
  <Tabs<Tab>
    value={value}
    options={[
      ['register', wt('cr.tab_reg')],
      ['audit', wt('cr.au.title')],
    ]}
    onChange={tab => {
      if (tab !== value) replace(resolveHref(certsHref(tab, pid)));
    }}
  />
);

export const certsHref = (tab: Tab, pid: number) =>
  `/certs.php?${[tab === 'audit' && 'v=audit', pid && `pid=${pid}`].filter(Boolean).join('&')}`;
