import { wt } from '@/core/server/webDict';
import type { Draft } from '@/core/useDraft';
import { CompactSelect } from '@/shared/forms/CompactSelect';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { Option } from '@/shell/kit/choices';
import { Sheet } from '@/shell/kit/Sheet';
import { TextField } from '@/shell/kit/TextField';
import { WT } from '@/shell/kit/tables';
import { TrText } from '@/ui/TrText';
import { DOSSIER_META, type DossierMeta } from './records';

export const EXECUTION_CLASSES: Option[] = ['', 'EXC1', 'EXC2', 'EXC3', 'EXC4'].map(name => [name, name || '—']);

const FIELDS = ['qd_wpk', 'qd_wcoord', 'qd_dop', 'qd_wps', 'qd_bolt'] as const;
const LONG: (keyof DossierMeta)[] = ['qd_dop', 'qd_wps', 'qd_bolt'];

type Props = {
  draft: Pick<Draft<DossierMeta>, 'values' | 'newer' | 'edit' | 'drop'>;
  /** Missing for who may only read. */
  onSave?: () => Promise<unknown>;
  onClose: () => void;
};

/** What the dossier says beside the records of the project. */
export function DetailsSheet({ draft: { values, newer, edit, drop }, onSave, onClose }: Props) {
  const actions = onSave && [{ label: wt('qdx.f_save'), primary: true, onPress: onSave }];
  return (
    <Sheet visible title={wt('qdx.f_title')} onClose={onClose} actions={actions}>
      <TrText style={WT.r}>{wt('qdx.f_hint')}</TrText>
      <CompactSelect
        label={wt('qdx.f_exc')}
        value={values.qd_exc}
        options={EXECUTION_CLASSES}
        disabled={!onSave}
        onChange={qd_exc => edit({ qd_exc })}
      />
      {FIELDS.map(key => {
        const text = key.replace('qd_', 'qdx.f_');
        return [
          <TextField
            key={key}
            label={wt(text)}
            placeholder={wt(`${text}_ph`)}
            maxLength={DOSSIER_META[key]}
            multiline={LONG.includes(key)}
            editable={!!onSave}
            value={values[key]}
            onChangeText={value => edit({ [key]: value })}
          />,
          <NewerNote key={`${key} newer`} text={newer[key]} onDrop={() => drop([key])} />,
        ];
      })}
    </Sheet>
  );
}
