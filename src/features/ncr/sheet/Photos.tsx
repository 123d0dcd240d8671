import { confirm } from '@/core/dialogs';
import { wt } from '@/core/server/webDict';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { NcrPartPhotos } from '../repair/NcrPartPhotos';
import { AddPhotos } from './AddPhotos';
import type { FormProps } from './form';
import { Heading } from './Heading';
import { NcrPhotos } from './NcrPhotos';

/** The photos of the record itself, then those of its parts. */
export function Photos({ record, draft, actions }: FormProps) {
  const { multi, photo_list, can_edit, can_upload } = record;

  async function remove(id: string) {
    if (!(await confirm(wt('ncr.photo_rm'), '', wt('common.delete'), true))) return;
    await actions.change('photo_remove', { f: id });
  }

  return (
    <>
      <Heading>{wt('ncr.photos')}</Heading>
      {photo_list.length ? (
        <NcrPhotos photos={photo_list} onRemove={can_edit ? remove : undefined} />
      ) : (
        <TrText style={WT.note}>{wt('ncr.no_photo')}</TrText>
      )}
      {can_upload && <AddPhotos action="upload" label="ncr.photo_add" draft={draft} actions={actions} />}
      {multi && <NcrPartPhotos multi={multi} />}
    </>
  );
}
