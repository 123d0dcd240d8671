import { wt } from '@/core/server/webDict';
import { TextField } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { StoredPhotos } from '../punch/StoredPhotos';
import type { LotForm } from './rules';

type Props = {
  project: number;
  values: LotForm;
  edit: (change: Partial<LotForm>) => void;
  isUploading: boolean;
  onUploading: (isUploading: boolean) => void;
};

/** What holds for all parts of the lot. */
export const Evidence = ({ project, values, edit, ...uploading }: Props) => (
  <>
    {values.photos.length > 0 && (
      <TrText aria-live="polite" style={WT.sm}>
        {wt('in.n_photo', { n: values.photos.length })}
      </TrText>
    )}
    {!!project && (
      <StoredPhotos
        label={wt('in.photo')}
        path={`/api/inspections.php?a=upload_lot&project=${project}`}
        photos={values.photos}
        onChange={photos => edit({ photos })}
        {...uploading}
      />
    )}
    <TextField label={wt('in.qx_instr')} value={values.instr} onChangeText={instr => edit({ instr })} />
    <TextField multiline label={wt('in.note')} value={values.note} onChangeText={note => edit({ note })} />
  </>
);
