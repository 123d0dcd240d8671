import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { TextField } from '@/kit/TextField';
import { StoredPhotos } from '@/shared/forms/StoredPhotos';
import { FoldedFields } from '../plan/FoldedFields';
import type { LotForm } from './rules';

type Props = {
  project: number;
  values: LotForm;
  edit: (change: Partial<LotForm>) => void;
  onUploading: (isUploading: boolean) => void;
};

/** What holds for all parts of the lot. It stands before them, folded up: below thousands nobody would find it. */
export function Evidence({ project, values, edit, onUploading }: Props) {
  const { photos, instr, note } = values;
  const photoText = photos.length ? wt('in.n_photo', { n: photos.length }) : wt('in.photo');
  return (
    <FoldedFields title={dotted(photoText, instr || wt('in.qx_instr'), note || wt('in.note'))}>
      {!!project && (
        <StoredPhotos
          label={wt('in.photo')}
          of={`lot ${project}`}
          path={`/api/inspections.php?a=upload_lot&project=${project}`}
          photos={photos}
          onChange={chosen => edit({ photos: chosen })}
          onUploading={onUploading}
        />
      )}
      <TextField label={wt('in.qx_instr')} value={instr} onChangeText={text => edit({ instr: text })} />
      <TextField multiline label={wt('in.note')} value={note} onChangeText={text => edit({ note: text })} />
    </FoldedFields>
  );
}
