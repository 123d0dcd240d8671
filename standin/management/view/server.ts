import type { Badge, Block, ManagementView } from '@/features/management/records';
import { today } from '../../days';
import type { Pages } from '../../protocol';
import { COMPANIES } from '../../users/companies';
import { riskState } from '../risks/state';
import { type Asked, asked, countOf, type Tab } from './asked';
import { capacity } from './capacity';
import { done } from './done';
import { measuresTab, pendingMeasures } from './measures';
import { overview } from './overview';
import { managementPaper } from './paper';
import { portfolio } from './portfolio';
import { profit } from './profit';
import { risks } from './risks';

type TabOf = { blocks: (asked: Asked) => Block[]; badge?: (asked: Asked) => Badge | null };

const TABS: Record<Tab, TabOf> = {
  oz: { blocks: overview },
  prj: { blocks: portfolio },
  risk: { blocks: risks, badge: ({ projects }) => countOf(projects.filter(({ risk }) => risk === 'high').length, 'y') },
  onlem: { blocks: measuresTab, badge: asked => countOf(pendingMeasures(asked), 'o') },
  kar: { blocks: profit },
  kap: { blocks: capacity },
  done: { blocks: done },
};

/** `/api/yonetim_view.php` */
function view(asked: Asked): ManagementView {
  const { state, user, query, co, text, to, words } = asked;
  const tab = Object.hasOwn(TABS, query.tab ?? '') ? (query.tab as Tab) : 'oz';
  const items = (Object.entries(TABS) as [Tab, TabOf][]).map(([key, { badge }]) => {
    return { label: text(`tab.${key}`), on: key === tab, badge: badge?.(asked), q: to(key) };
  });
  return {
    blocks: [
      {
        t: 'head',
        title: text('title'),
        report: true,
        sub: [co ? COMPANIES[co] : text('v.all_co'), words.date(today())].join(' · '),
      },
      { t: 'tabs', items },
      ...TABS[tab].blocks(asked),
    ],
    js: { ...riskState(state, user, Number(query.p)), tab },
  };
}

export const pages: Pages = {
  '/api/yonetim_view.php': c => view(asked(c)),
  '/management.php': c => managementPaper(c, asked(c)),
};
