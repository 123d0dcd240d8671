import { Tabs } from '@/kit/Tabs';
import { replace } from '../links/go';
import { resolveHref } from '../links/resolve';
import type { GroupTabsRecord } from '../nav/matching';

/** The pages of the screen's menu row. Switching replaces the screen, so that "back" leaves all of them at once. */
export function GroupTabs({ g }: { g: GroupTabsRecord | null }) {
  if (!g) return null;
  const { tabs, cur, row } = g;
  return (
    <Tabs
      tight
      label={row.label}
      options={tabs.map((tab, i) => [i, tab.label] as const)}
      value={cur}
      onChange={i => {
        const tab = tabs[i];
        if (tab && i !== cur) replace(resolveHref(tab.href, tab.label));
      }}
      style={{ marginTop: -4, marginBottom: 4 }}
    />
  );
}
