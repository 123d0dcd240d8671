import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { W } from '@/shell/kit/tables';
import { CheckPanel } from './CheckPanel';
import { CompletionPanel } from './CompletionPanel';
import { DeletePanel } from './DeletePanel';
import type { CloseOutData } from './records';
import type { Completion } from './rules';
import { ShopEnd } from './ShopEnd';

type Props = {
  D: CloseOutData;
  draft: Draft<Completion>;
  onFinish: () => void;
  onKeepShop: (keep: boolean) => Promise<unknown>;
  onDelete: () => void;
};

export const OpenProject = ({ D, draft, onFinish, onKeepShop, onDelete }: Props) => (
  <>
    <CheckPanel title={wt('kp.must_h')} lead={wt('kp.must_p')} checks={D.must} color={W.red} />
    <CheckPanel title={wt('kp.warn_h')} lead={wt('kp.warn_p')} checks={D.warn} color={W.soon} />
    {D.can && <CompletionPanel D={D} draft={draft} onFinish={onFinish} />}
    {D.sh && <ShopEnd sh={D.sh} canChange={D.can} onKeep={onKeepShop} />}
    {D.can_delete && <DeletePanel found={D.found} onDelete={onDelete} />}
  </>
);
