import { useRef } from 'react';
import { asSeen } from '@/core/asSeen';
import type { DataQuery } from '@/core/data/useData';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { isSame } from '@/core/isSame';
import { useLeaveScreen } from '@/core/leaving';
import { messageOf } from '@/core/messageOf';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import type { Draft } from '@/core/useDraft';
import { useRecordForm } from '@/core/useRecordForm';
import type { PickedPhoto } from '@/ui/photos';
import { checkEntry, entryBody, entryForm, MERGE, pieceText } from './form';
import { type DismantlingLog, type DismantlingRow, readLog, type SavedLog } from './records';
import { askLog, postPhoto } from './requests';
import { savedText } from './rules';

/** Photos that the server doesn't have yet, by the id of their entry. */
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

/**
 * An entry of the log while it is typed, and what can be done with it. Each deed gives what is to be said of it, undefined
 * when its user has thought better of it.
 */
export function useEntry({ pid, log, query: { look, change }, row, photos }: EntryProps) {
  /** The entry as he knows it. */
  const known = useRef(row);

  const leave = useLeaveScreen();

  const post = <Log extends DismantlingLog>(action: string, body: object) =>
    change(() => askLog<Log>(pid, action, body), 'reply');

  const form = useRecordForm({
    name: `dismantling ${pid}`,
    host: { data: log, look },
    opened: row,
    rows: ({ rows }) => rows,
    by: ({ by }) => by,
    formOf: (each, { today }) => entryForm(each, today),
    textOf(typed) {
      const body = entryBody(typed);
      return pieceText({ ...body, manual: !!body.kg_manual });
    },
    check: checkEntry,
    create: typed => post<SavedLog>('save', entryBody(typed)),
    async change(typed, now) {
      const reply = await post<SavedLog>('save', entryBody(typed, now));
      known.current = reply && rowIn(reply, now.id);
      return reply;
    },
    merge: MERGE,
  });
  const { values, newer, edit, drop } = form;
  const photo = row ? photos.values[row.id] : values.photo;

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
    const reply = await form.store();
    if (reply === undefined) return undefined;
    const stored = reply || row;
    if (!stored || (!reply && !photo)) return '';
    if (photo) {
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

  async function remove({ id, pos }: DismantlingRow) {
    if (!(await confirm(wt('dm.del'), wt('dm.del_q', { p: pos }), wt('dm.del'), true))) return undefined;
    await form.remove(() => post('delete', { id }));
    photos.drop([String(id)]);
    return wt('dm.deleted');
  }

  function setPhoto(next?: PickedPhoto) {
    if (!row) edit({ photo: next ?? null });
    else if (next) photos.edit({ [row.id]: next });
    else photos.drop([String(row.id)]);
  }
  return { values, newer, edit, drop, photo, setPhoto, leave, store, setChecked, remove };
}
