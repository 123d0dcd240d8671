/*
 * Edits the number of a series in a draft named after its sid, so that drafts of two series stay
 * apart, and saves it through the host.
 */
import { wt } from '@/core/server/webDict';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { DraftText } from '@/shared/forms/DraftText';
import type { SeriesHost } from '../base/host';
import type { SeriesBoot } from '../base/records';

const formOf = ({ sp }: SeriesBoot) => ({ number: sp.number ?? '' });

export function NumberSheet({ host, onClose }: { host: SeriesHost; onClose: () => void }) {
  const { sid, data: boot, look, send, tell } = host;
  const draft = useDraft(`series ${sid} number`, formOf(boot));
  const { isDirty, leave, saveOver } = draft;

  async function save() {
    // An unchanged draft sends nothing. The sheet closes after saveOver has resolved; if it
    // rejects, the lines below do not run and the sheet stays open.
    if (isDirty) await saveOver({ look, read: formOf, send: form => send('number_save', form) });
    onClose();
    tell(wt('p5.ser.number_saved'));
  }

  return (
    <Sheet
      visible
      title={wt('p5.ser.set_number')}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: save }]}
    >
      <DraftText
        draft={draft}
        name="number"
        label={wt('p5.ser.number_q', { c: boot.sp.std ?? '' })}
        maxLength={50}
        autoCorrect={false}
      />
    </Sheet>
  );
}
