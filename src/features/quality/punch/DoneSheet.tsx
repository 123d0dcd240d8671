import { wt } from '@/core/server/webDict';
import { dotted, shortened } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import type { PunchItem } from './records';

type Props = {
  pid: number;
  item: PunchItem;
  onDone: (note: string) => Promise<object | undefined>;
  onClose: () => void;
};

/** Asks what was done before an item counts as done. */
export function DoneSheet({ pid, item, onDone, onClose }: Props) {
  const { values, edit, save, leave } = useDraft(`punch done ${pid} ${item.id}`, { note: '' });

  async function finish() {
    await save(() => onDone(values.note.trim()));
    onClose();
  }

  return (
    <Sheet
      visible
      title={wt('rpk.done_q')}
      sub={dotted(`${wt('rpk.col_no')} ${item.no}`, shortened(item.descr, 60))}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('rpk.done_btn'), icon: 'check', primary: true, onPress: finish }]}
    >
      <TextField
        multiline
        label={wt('rpk.done_note')}
        maxLength={500}
        value={values.note}
        onChangeText={note => edit({ note })}
      />
    </Sheet>
  );
}
