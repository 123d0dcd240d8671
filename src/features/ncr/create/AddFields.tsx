import type { DataQuery } from '@/core/data/useData';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { PickedPhotos } from '@/shared/forms/PickedPhotos';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import type { OpenNcrs } from '../replies';
import type { CreateProps } from './form';

type OpenNcr = OpenNcrs['list'][number];

const nameOf = ({ code, label, descr }: OpenNcr) => [dotted(code, label), descr].filter(Boolean).join(' — ');

/** For a part with the same defect as others: which record gets it, and what there is to say of it. */
export function AddFields({ draft, open }: Pick<CreateProps, 'draft'> & { open: DataQuery<OpenNcr[]> }) {
  const { values, edit } = draft;
  const { ncr, photos, note } = values;
  return (
    <>
      <Gate q={open}>
        {records => (
          <Select
            label={wt('ncr.cm_pick')}
            value={ncr}
            options={records.map(record => [record.key, nameOf(record)] as const)}
            onChange={key => edit({ ncr: key })}
          />
        )}
      </Gate>
      <PickedPhotos
        label={dotted(wt('ncr.cm_photo'), photos.length && String(photos.length))}
        photos={photos}
        onChange={now => edit({ photos: now })}
      />
      <TextField
        multiline
        label={wt('ncr.cm_note')}
        maxLength={2000}
        value={note}
        onChangeText={typed => edit({ note: typed })}
      />
      <TrText style={WT.cap}>{wt('ncr.cm_add_s')}</TrText>
    </>
  );
}
