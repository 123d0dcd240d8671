import type { Draft } from '@/core/useDraft';
import type { PickedPhoto } from '@/ui/photos';
import { costDraft, type NcrDraft, ncrDraft } from '../model/draft';
import type { NcrActions } from '../pieces';
import type { NcrRecord } from '../records';

/** The requests that take photos; in the form, those that are still to be sent. */
export const PHOTOS = ['upload', 'fix_upload'] as const;
export type PhotoAction = (typeof PHOTOS)[number];
type Photos = Record<PhotoAction, PickedPhoto[]>;

/** All that can be typed or picked in a record's sheet. */
export type NcrForm = NcrDraft & ReturnType<typeof costDraft> & Photos & { fix_note: string };

export const ncrForm = (record: NcrRecord): NcrForm => ({
  ...ncrDraft(record),
  ...costDraft(record),
  fix_note: record.fix_note ?? '',
  upload: [],
  fix_upload: [],
});

export type FormProps = { record: NcrRecord; draft: Draft<NcrForm>; actions: NcrActions };

export const sendWaiting = (draft: Draft<NcrForm>, actions: NcrActions, action: PhotoAction) =>
  draft.save(async ({ [action]: photos = [] }) => (photos.length ? actions.addPhotos(action, photos) : {}), [action]);

export type StepProps = FormProps & {
  canEdit: boolean;
  /** In the register of one area, which shows no costs. */
  isAreaView: boolean;
};
