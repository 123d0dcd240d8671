import { wt } from '@/core/server/webDict';
import { W } from '@/shell/kit/tables';
import { CheckPanel } from './CheckPanel';
import { CompletionPanel } from './CompletionPanel';
import { DeletePanel } from './DeletePanel';
import type { Completion, Draft } from './draft';
import type { CloseOutData } from './records';
import { ShopEnd } from './ShopEnd';

type Props = {
  D: CloseOutData;
  completion: Completion;
  onEdit: (change: Draft) => void;
  onFinish: () => void;
  onKeepShop: (keep: boolean) => Promise<void>;
  onDelete: () => void;
};

export const OpenProject = ({ D, completion, onEdit, onFinish, onKeepShop, onDelete }: Props) => (
  <>
    <CheckPanel title={wt('kp.must_h')} lead={wt('kp.must_p')} checks={D.must} color={W.red} />
    <CheckPanel title={wt('kp.warn_h')} lead={wt('kp.warn_p')} checks={D.warn} color={W.soon} />
    {D.can && <CompletionPanel D={D} completion={completion} onEdit={onEdit} onFinish={onFinish} />}
    {D.sh && <ShopEnd sh={D.sh} canChange={D.can} onKeep={onKeepShop} />}
    {D.can_delete && <DeletePanel found={D.found} onDelete={onDelete} />}
  </>
);
