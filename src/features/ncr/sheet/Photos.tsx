import { confirm } from '@/core/dialogs';
import { photoUrl } from '@/core/server/site';
import { wt } from '@/core/server/webDict';
import { WT } from '@/shell/kit/tables';
import { Thumbs } from '@/ui/Thumbs';
import { TrText } from '@/ui/TrText';
import { ncrPhotoPath } from '../model/photoPath';
import type { NcrPhoto } from '../records';
import { AddPhotos } from './AddPhotos';
import type { FormProps } from './form';

/** The photos of the record itself; its parts have their own. */
export function Photos({ record, draft, actions }: FormProps) {
  const { photo_list, can_edit, can_upload } = record;

  async function remove({ id }: NcrPhoto) {
    if (await confirm(wt('ncr.photo_rm'), '', wt('common.delete'), true)) await actions.change('photo_remove', { f: id });
  }

  return (
    <>
      {!photo_list.length && <TrText style={WT.r}>{wt('ncr.no_photo')}</TrText>}
      <Thumbs
        size={132}
        photos={photo_list.map(photo => ({
          uri: photoUrl(ncrPhotoPath(photo)),
          caption: wt(`ncr.ph.${photo.from}`),
          onRemove: can_edit && photo.from === 'ncr' ? () => remove(photo) : undefined,
        }))}
      />
      {can_upload && <AddPhotos action="upload" label="ncr.photo_add" draft={draft} actions={actions} />}
    </>
  );
}
