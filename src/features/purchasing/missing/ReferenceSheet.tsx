import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { MissingItem } from './records';
import { referenceOf, type useMissing } from './useMissing';

type Props = {
  item: MissingItem;
  onSave: ReturnType<typeof useMissing>['setReference'];
  onClose: () => void;
};

/** Notes which request is to bring what is missing. */
export function ReferenceSheet({ item, onSave, onClose }: Props) {
  const { project_id, id, label } = item;
  const draft = useDraft(`missing ${project_id} ${id}`, referenceOf(item));

  async function store() {
    if (await draft.save(typed => onSave(item, typed))) onClose();
  }

  return (
    <Sheet
      visible
      title={wt('ncr.miss_pr_ref')}
      sub={label ?? ''}
      onClose={() => draft.leave(onClose)}
      actions={[{ label: wt('common.save') || wt('ncr.miss_pr_ref'), primary: true, onPress: store }]}
    >
      <TextField
        label={wt('ncr.miss_pr_ask')}
        value={draft.values.pr_ref}
        onChangeText={pr_ref => draft.edit({ pr_ref })}
      />
      <NewerNote text={draft.newer.pr_ref} onDrop={draft.drop} />
    </Sheet>
  );
}
