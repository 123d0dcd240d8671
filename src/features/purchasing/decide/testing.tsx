import { type ComponentType, useState } from 'react';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { useWebDict } from '@/core/server/webDict';
import { openApp } from '@/shell/frame/testing/openApp';
import { TrText } from '@/ui/TrText';
import { readPurchaseBoot, readPurchaseDetail } from '../records';
import { buyPath, detailPath } from '../rules/places';
import type { DecisionProps } from './useDecisionForm';

/** What the page does when the user comes back to it. */
export const page = { reload: async () => {} };

/** Opens a page with nothing but the sheet, which tells what the sheet has told. */
export async function openSheet(Sheet: ComponentType<DecisionProps>, id: number, user = 'okan') {
  function Page() {
    const dict = useWebDict('p5.', 'late.', 'common.');
    const query = useData(async () => {
      const record = readPurchaseDetail(await api(detailPath(id)));
      return { record, boot: readPurchaseBoot(await api(buyPath(record.row, 'boot'))) };
    });
    page.reload = query.reload;
    const [told, tell] = useState('');
    const [isOpen, setOpen] = useState(true);
    return (
      <>
        <TrText>{told}</TrText>
        {dict.ready && query.data && isOpen && (
          <Sheet {...query.data} query={query} onDone={tell} onClose={() => setOpen(false)} />
        )}
      </>
    );
  }
  await openApp(user, '/purchasedetail', { purchasedetail: Page });
}
