import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { DraftText } from '@/shared/forms/DraftText';
import type { MissingItem } from './records';
import { referenceOf, type useMissing } from './useMissing';

type Props = {
  item: MissingItem;
  missing: Pick<ReturnType<typeof useMissing>, 'query' | 'save'>;
  onClose: () => void;
};

/** Notes which request is to bring what is missing. */
export function ReferenceSheet({ item, missing: { query, save }, onClose }: Props) {
  const { project_id, id, label } = item;
  const draft = useDraft(`missing ${project_id} ${id}`, referenceOf(item));

  async function store() {
    const isSaved = await draft.saveOver({
      look: query.look,
      read({ missing }) {
        const now = missing.find(each => each.id === id);
        return now && referenceOf(now);
      },
      send: ({ pr_ref }) => save(item, { pr_ref: pr_ref.trim() }),
    });
    if (isSaved) onClose();
  }

  return (
    <Sheet
      visible
      title={wt('ncr.miss_pr_ref')}
      sub={label ?? ''}
      onClose={() => draft.leave(onClose)}
      actions={[{ label: wt('common.save') || wt('ncr.miss_pr_ref'), primary: true, onPress: store }]}
    >
      <DraftText draft={draft} name="pr_ref" label={wt('ncr.miss_pr_ask')} />
    </Sheet>
  );
}
