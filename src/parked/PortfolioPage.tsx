import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { Projects, Tools, usePortfolio } from '@/features/management/portfolio/Portfolio';
import type { CoCode } from '@/shared/rich/records';
import { Page } from '@/shell/frame/Page';
import { PageHead } from '@/shell/frame/PageHead';

/** All running projects on a page of their own; in the app they are a tab of the management view. */
export default function PortfolioPage() {
  const [co, onChoose] = useState<CoCode>('');
  const portfolio = usePortfolio({ co, onChoose });
  const { refreshing, refresh } = portfolio.query;
  return (
    <Page refreshing={refreshing} onRefresh={refresh}>
      <PageHead title={wt('pf.mg.title') || ' '}>
        <Tools portfolio={portfolio} />
      </PageHead>
      <Projects portfolio={portfolio} />
    </Page>
  );
}
