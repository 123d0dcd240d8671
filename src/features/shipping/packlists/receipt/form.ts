import { quantityParse } from '@/core/quantities';
import { dotted, t } from '@/core/texts';
import { trimmed } from '@/core/trimmed';
import { type Moment, momentOf } from '@/shared/forms/calendar/when';
import type { PickedPhoto } from '@/ui/photos';
import type { DeliveryNoteBody, LoadingUnit, PackListState, PackReceiptBody } from '../../records';

export const MOST_PHOTOS = 8;

export type Mark = { status: 'ok' | 'missing' | 'damaged'; qty: string; note: string };

export const ARRIVED: Mark = { status: 'ok', qty: '', note: '' };

export type ReceiptForm = Moment & {
  /** By the key of their unit. What isn't marked has arrived. */
  marks: Record<string, Mark>;
  no: string;
  note: string;
  photos: readonly PickedPhoto[];
};

export const newReceipt = ({ delivery_note_no }: PackListState): ReceiptForm => ({
  when: '',
  marks: {},
  no: delivery_note_no ?? '',
  note: '',
  photos: [],
});

type Fault = { unit: LoadingUnit; mark: Mark };

export const faultsIn = (units: readonly LoadingUnit[], marks: ReceiptForm['marks']): Fault[] =>
  units.flatMap(unit => {
    const mark = marks[unit.key];
    return mark && mark.status !== 'ok' ? [{ unit, mark }] : [];
  });

/** "2 eksik · 1 hasarlı" */
export function faultText(faults: readonly Fault[]): string {
  const missing = faults.filter(({ mark }) => mark.status === 'missing').length;
  const damaged = faults.length - missing;
  return dotted(missing && t('{n} eksik', { n: missing }), damaged && t('{n} hasarlı', { n: damaged }));
}

/** Fails with a message for a count that can't be read. */
export const receiptBody = (
  id: string,
  { no, note, ...moment }: ReceiptForm,
  faults: readonly Fault[],
): Omit<PackReceiptBody, 'photos'> => ({
  id,
  received_at: momentOf(moment),
  delivery_note_no: no.trim(),
  note: note.trim(),
  items: faults.map(({ unit: { key, label }, mark }) => {
    const qty = quantityParse(mark.qty);
    if (Number.isNaN(qty)) throw new Error(t('{label}: adet okunamadı — yalnız sayı yazın.', { label }));
    return { key, status: mark.status as 'missing' | 'damaged', qty, note: mark.note.trim() };
  }),
});

export type NoteForm = Omit<DeliveryNoteBody, 'photos' | 'received_at' | 'client_key'> &
  Moment &
  Pick<ReceiptForm, 'photos'>;

export const NEW_NOTE: NoteForm = { when: '', note_no: '', plate: '', sender: '', note: '', photos: [] };

export function noteBody({ when, begun, photos, ...texts }: NoteForm): Omit<DeliveryNoteBody, 'photos'> {
  const typed = trimmed(texts);
  if (!typed.note_no && !photos.length) throw new Error(t('İrsaliye no yazın ya da irsaliye fotoğrafı ekleyin.'));
  return { ...typed, received_at: momentOf({ when, begun }) };
}
