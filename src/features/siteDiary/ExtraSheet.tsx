import { useTries } from '@/core/offline/useTries';
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { NoteBox } from '@/kit/notices';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { added, changeExtra } from './extra';
import { useDiary } from './host';
import type { ExtraPeople } from './records';
import { longDay } from './rules';

const NOBODY = { name: '', count: '1' };

const MOST = 99;

/** People on site whom no time record knows. */
export function ExtraSheet({ onClose }: { onClose: () => void }) {
  const host = useDiary();
  const { pid, day } = host;
  const name = useFormKey(`diary people ${pid} ${day.date}`);
  const { values, isDirty, edit, save, leave } = useDraft(name, NOBODY);
  const tries = useTries<readonly ExtraPeople[]>(name, isDirty);

  async function add() {
    const n = values.name.trim();
    if (!n) return;
    const c = Math.min(MOST, Math.max(1, Number.parseInt(values.count, 10) || 1));
    // Loaded again after a lost answer, the day has the new row.
    const [before = day.extra] = tries.unheard();
    if (await save(() => tries.send(before, () => changeExtra(host, added(before, { n, c }))))) onClose();
  }

  return (
    <Sheet
      visible
      title={wt('dy.extra_add')}
      sub={longDay(day)}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('dy.add'), primary: true, disabled: !values.name.trim(), onPress: add }]}
    >
      <TextField
        label={wt('dy.extra_name')}
        placeholder={wt('dy.extra_ph')}
        maxLength={120}
        value={values.name}
        onChangeText={name => edit({ name })}
      />
      <TextField
        label={wt('dy.extra_n')}
        keyboardType="number-pad"
        maxLength={2}
        selectTextOnFocus
        value={values.count}
        onChangeText={count => edit({ count })}
      />
      <NoteBox>{wt('dy.extra_hint')}</NoteBox>
    </Sheet>
  );
}
