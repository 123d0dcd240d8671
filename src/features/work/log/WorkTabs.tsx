import { wt } from '@/core/server/webDict';
import { Tabs } from '@/kit/Tabs';
import { replace } from '@/shell/links/go';
import { resolveHref } from '@/shell/links/resolve';

const PAGES = { entry: '', log: '&view=log' };

type Page = keyof typeof PAGES;

/** Between entering work and what was entered. As with the tabs of the menu, "back" leaves both at once. */
export const WorkTabs = ({ pid, page, disabled }: { pid: number; page: Page; disabled?: boolean }) => (
  <Tabs<Page>
    value={page}
    options={[
      ['entry', wt('hg.wl_tab_entry')],
      ['log', wt('hg.wl_tab_log')],
    ]}
    onChange={next => {
      if (next !== page && !disabled) replace(resolveHref(`/work_done.php?pid=${pid}${PAGES[next]}`));
    }}
  />
);
