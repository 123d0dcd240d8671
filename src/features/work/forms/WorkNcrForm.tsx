import { useData } from '@/core/data/useData';
import { isSame } from '@/core/isSame';
// biome-ignore lint/plugin: the pages that open it have no list of these reports to compare with; its key does it.
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { isMe } from '@/core/session/ownWork';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { PickedPhotos } from '@/shared/forms/PickedPhotos';
import { useSentFiles } from '@/shared/forms/useSentFiles';
import type { PickedPhoto } from '@/ui/photos';
import { readAwNcrs } from '../board/records';
import { KnownOfWork } from './KnownOfWork';
import { type NcrBody, readNcrCheck } from './records';
import { sendNew } from './sendNew';
import { sendPhotos } from './sendPhotos';

const PLACES = ['shop', 'site', 'client'];
const WORKS = ['shape', 'measure', 'weld', 'paint', 'mont', 'other'];

type Props = {
  pid: number;
  /** `n` is how many pieces it has. */
  unit: { key: string; no: string; n: number };
  /** Where it was found, until the user says otherwise. */
  area: string;
  piece?: number;
  work?: string;
  onClose: () => void;
  onDone: (message: string) => void;
};

type Form = Pick<NcrBody, 'k' | 'work' | 'at' | 'text'> & { photos: PickedPhoto[] };

/** Reports that a piece isn't as it should be. */
export function WorkNcrForm({ pid, unit, area, piece = 1, work = 'weld', onClose, onDone }: Props) {
  const { key, no, n } = unit;
  const first: Form = { k: piece, work, at: area, text: '', photos: [] };
  const name = useFormKey(`ncr ${pid} ${key} ${piece}`);
  const { values, isDirty, edit, save, leave } = useDraft(name, first);
  const createOnce = useCreateOnce<string, { no: string }>(name, isDirty);
  const sent = useSentFiles(name, isDirty);
  const { k, photos } = values;
  const about = `key=${encodeURIComponent(key)}&k=${k}&work=${values.work}`;
  const query = useData(
    async () => ({ about, check: readNcrCheck(await api(`/api/awform.php?a=check&pid=${pid}&${about}`)) }),
    [pid, about],
  );

  const create = (body: NcrBody) =>
    createOnce({
      known: [],
      body,
      send: () => sendNew(`/api/awform.php?a=ncr_create&pid=${pid}`, body, name),
      async find(isMine, tries) {
        // Sent as it was, it has the same key.
        if (isSame(tries.at(-1), body)) return undefined;
        const { list } = readAwNcrs(await api(`/api/awform.php?a=list&v=ncr&pid=${pid}`));
        const own = list.filter(({ by }) => isMe(by));
        const reply = own.find(ncr => {
          const isThere = tries.some(({ k, work }) => ncr.key === key && ncr.k === k && ncr.work === work);
          return isThere && isMine(ncr.no, ncr.text);
        });
        return reply && { reply };
      },
    });

  async function send() {
    const reply = await save(async () => create({ ...values, key, photos: await sendPhotos(pid, photos, sent) }));
    if (reply) onDone(wt('hg.ncr_done', { no: reply.no }));
  }

  return (
    <Sheet
      visible
      title={wt('hg.ncr_report')}
      sub={no}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('hg.ncr_open'), primary: true, onPress: send }]}
    >
      {n > 1 && (
        <Select
          label={wt('hg.ncr_pos')}
          value={k}
          options={Array.from({ length: n }, (_, i): Option<number> => [i + 1, `${no}-${i + 1}`])}
          onChange={next => edit({ k: next })}
        />
      )}
      <Select
        label={wt('hg.ncr_where')}
        value={values.at}
        options={PLACES.map(place => [place, wt(`hg.ncr_at_${place}`)] as const)}
        onChange={at => edit({ at })}
      />
      <Select
        label={wt('hg.ncr_work')}
        value={values.work}
        options={WORKS.map(each => [each, wt(`hg.ncr_w_${each}`)] as const)}
        onChange={next => edit({ work: next })}
      />
      <TextField
        label={wt('hg.ncr_text')}
        placeholder={wt('hg.ncr_text_ph')}
        multiline
        value={values.text}
        onChangeText={text => edit({ text })}
      />
      <KnownOfWork q={{ ...query, data: query.data?.about === about ? query.data.check : null }} />
      <PickedPhotos photos={photos} onChange={now => edit({ photos: now })} />
    </Sheet>
  );
}
