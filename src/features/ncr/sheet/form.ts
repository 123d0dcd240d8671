import type { Draft } from '@/core/useDraft';
import type { PickedPhoto } from '@/ui/photos';
import { costDraft, type NcrDraft, ncrDraft } from '../model/draft';
import type { NcrActions } from '../pieces';
import type { NcrRecord } from '../records';

/** Photos that are still to be sent, by the request that takes them. */
type Photos = { upload: PickedPhoto[]; fix_upload: PickedPhoto[] };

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

export type StepProps = FormProps & {
  canEdit: boolean;
  /** In the register of one area, which shows no costs. */
  isAreaView: boolean;
};
