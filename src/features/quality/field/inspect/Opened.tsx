import { photoUrl } from '@/core/server/site';
import { t } from '@/core/texts';
import { Err } from '@/ui/Err';
import { Note } from '@/ui/Note';
import { useLatestDay } from '../../model/useLatestDay';
import { AreaChecklist } from '../kit/AreaChecklist';
import { WaitingNote } from '../kit/WaitingNote';
import { DoneCard } from './DoneCard';
import { PartChecklist } from './PartChecklist';
import { PhotoCard } from './PhotoCard';
import { ResultCard } from './ResultCard';
import type { InspectionQuery, OpenedInspection } from './useInspection';
import { useResult } from './useResult';

type Props = OpenedInspection & { query: InspectionQuery };

/** An inspection that is being carried out, or was. */
export function Opened({ inspection, today: loaded, users, query }: Props) {
  const today = useLatestDay(loaded);
  const { id, type, is_area, project_id, instructions, photos } = inspection;
  const { waiting, waitingPhotos, addPhotos, isUploading } = query;
  const { isOpen, form, edit, items, answer, error, unstored, send } = useResult(inspection, query);
  const photoUri = (token: string) => photoUrl(`/api/inspections.php?a=photo&id=${id}&f=${encodeURIComponent(token)}`);
  return (
    <>
      {!!instructions && <Note icon="file-text">{instructions}</Note>}
      <WaitingNote result={waiting} />
      {is_area ? (
        <AreaChecklist
          items={items}
          onChange={answer}
          host={{
            disabled: !isOpen,
            type,
            hasProject: !!project_id,
            users,
            base: today,
            photoUri,
            busy: isUploading,
            onAddPhotos: (item, picked) => addPhotos(picked, item),
          }}
        />
      ) : (
        <PartChecklist items={items} type={type} disabled={!isOpen} form={form} edit={edit} answer={answer} />
      )}
      <PhotoCard
        photos={photos}
        items={is_area ? items : []}
        photoUri={photoUri}
        waiting={waitingPhotos()}
        disabled={!isOpen}
        busy={isUploading}
        onPicked={addPhotos}
      />
      {isOpen ? (
        <ResultCard
          isArea={!!is_area}
          form={form}
          edit={edit}
          today={today}
          error={error}
          disabled={isUploading}
          onSave={send}
        />
      ) : (
        <>
          <Err text={error} />
          {unstored.length > 0 && (
            <Note icon="alert-circle">{[t('Girdikleriniz kaydedilmedi:'), ...unstored].join('\n')}</Note>
          )}
          <DoneCard inspection={inspection} />
        </>
      )}
    </>
  );
}
