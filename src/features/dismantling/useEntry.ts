import { useRef } from 'react';
import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { useLeaveScreen } from '@/core/leaving';
import { messageOf } from '@/core/messageOf';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { useSession } from '@/core/session/useSession';
import { t } from '@/core/texts';
import { type Draft, useDraft } from '@/core/useDraft';
import type { PickedPhoto } from '@/ui/photos';
import { checkEntry, entryBody, entryForm, MERGE, pieceText } from './form';
import { type DismantlingLog, type DismantlingRow, readLog, type SavedLog } from './records';
import { askLog, postPhoto } from './requests';
import { savedText } from './rules';

/** Photos that the server doesn't have yet, by the id of their entry; 0 for a new one. */
type WaitingPhotos = Record<string, PickedPhoto | undefined>;

export const NO_PHOTOS: WaitingPhotos = {};

export type EntryProps = {
  pid: number;
  log: DismantlingLog;
  query: DataQuery<DismantlingLog>;
  /** Missing for a new one. */
  row?: DismantlingRow;
  /** Those of stored entries: they wait with the log until they are sent. */
  photos: Draft<WaitingPhotos>;
};

const rowIn = ({ rows }: DismantlingLog, id: number) => rows.find(row => row.id === id);

type Checked = Pick<DismantlingRow, 'profile' | 'len' | 'qty' | 'kg' | 'manual' | 'note' | 'checked'>;

/** All that somebody checks. What is gone has none; a weight that follows from the piece is the server's to round. */
const factsOf = (row?: Checked) =>
  row
    ? {
        piece: [row.profile, ...[row.len, row.qty, row.manual && row.kg].map(toNumber)].join(' '),
        note: row.note?.trim() ?? '',
        isChecked: !!row.checked,
      }
    : {};

/** An entry of the log while it is typed, and what can be done with it. Each deed gives what is to be said of it. */
export function useEntry({ pid, log, query: { look, change }, row, photos }: EntryProps) {
  const name = `dismantling ${pid} ${row?.id ?? 'new'}`;
  const { values, isDirty, newer, edit, save, saveOver, drop } = useDraft(name, entryForm(row, log.today), {
    proposed: !row,
  });
  const createOnce = useCreateOnce<number, SavedLog | undefined>(name, isDirty);
  const user = useSession().me?.user.name;
  /** The entry as he knows it. */
  const known = useRef(row);

  const photoKey = String(row?.id ?? 0);
  const begun = useDraft(`${name} photo`, NO_PHOTOS);
  const picked = row ? photos : begun;
  const photo = picked.values[photoKey];
  const leave = useLeaveScreen();

  const post = <Log extends DismantlingLog>(action: string, body: object) =>
    change(() => askLog<Log>(pid, action, body), 'reply');

  function create() {
    const body = entryBody(values);
    const store = (id = 0) => post<SavedLog>('save', { ...body, id });
    return createOnce({
      known: log.rows.map(({ id }) => id),
      body: { ...body, piece: pieceText({ ...body, manual: !!body.kg_manual }) },
      send: store,
      async find(isMine) {
        const { rows } = await look();
        const textOf = (each: DismantlingRow) => pieceText({ ...each, pos: each.pos_auto ? '' : each.pos });
        const stored = rows.find(each => each.by === user && isMine(each.id, textOf(each)));
        return stored && { reply: undefined, amend: () => store(stored.id) };
      },
    });
  }

  const update = ({ id }: DismantlingRow) =>
    saveOver({
      look,
      read(now) {
        const latest = rowIn(now, id);
        return latest && entryForm(latest, now.today);
      },
      merge: MERGE,
      async send(form, _, now) {
        const reply = await post<SavedLog>('save', entryBody(form, rowIn(now, id)));
        known.current = reply && rowIn(reply, id);
        return reply;
      },
    });

  /** The entry is stored by now. A photo that doesn't get through waits there: the piece may be on the truck. */
  async function sendPhoto(id: number, pos: string, picked: PickedPhoto): Promise<void> {
    try {
      const send = () =>
        change(
          () => postPhoto(pid, id, picked),
          (log, reply) => readLog({ ...log, ...reply }),
        );
      await photos.save(send, [String(id)]);
    } catch (error) {
      const msg = `${messageOf(error)}\n${t('{p} kaydedildi; fotoğrafı kayıtta bekliyor.', { p: pos })}`;
      if (await confirm(t('Fotoğraf gönderilemedi'), msg, t('Tekrar dene'))) await sendPhoto(id, pos, picked);
    }
  }

  async function store() {
    checkEntry(values);
    const reply = await (row ? isDirty && update(row) : save(create));
    const stored = reply || row;
    if (!stored || (!reply && !photo)) return '';
    if (photo) {
      picked.drop([photoKey]);
      photos.edit({ [stored.id]: photo });
      await sendPhoto(stored.id, stored.pos, photo);
    }
    return savedText(stored);
  }

  /** Confirms what he sees, with what he has typed, or withdraws that. */
  async function setChecked(shown: DismantlingRow, isChecked: boolean) {
    const isNews = !isSame(factsOf(known.current), factsOf(shown));
    known.current = shown;
    if (isNews) throw new Error(t('Bu arada başkası kaydetti'));
    const seen = { ...shown, ...entryBody(values, shown), manual: values.kg !== null };
    await store();
    await asSeen({
      shown: seen as DismantlingRow | undefined,
      look: async () => rowIn(await look(), shown.id),
      read: factsOf,
      wanted: { isChecked },
      send: () => post('check_set', { id: shown.id, on: isChecked ? 1 : 0 }),
    });
    return '';
  }

  /** Undefined when he has thought better of it. */
  async function remove({ id, pos }: DismantlingRow) {
    if (!(await confirm(wt('dm.del'), wt('dm.del_q', { p: pos }), wt('dm.del'), true))) return undefined;
    await decide({
      shown: log,
      look,
      find: now => rowIn(now, id),
      wanted: null,
      send: () => post('delete', { id }),
    });
    drop();
    photos.drop([photoKey]);
    return wt('dm.deleted');
  }

  const setPhoto = (next?: PickedPhoto) => (next ? picked.edit({ [photoKey]: next }) : picked.drop([photoKey]));
  return { values, newer, edit, drop, photo, setPhoto, leave, store, setChecked, remove };
}
