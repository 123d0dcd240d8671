import { wt } from '@/core/server/webDict';
import type { DraftFields } from '@/core/useDraft';
import { CompactSelect } from '@/kit/CompactSelect';
import type { Option } from '@/kit/choices';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { TrText } from '@/ui/TrText';
import { DOSSIER_META, type DossierMeta } from './records';

export const EXECUTION_CLASSES: Option[] = ['', 'EXC1', 'EXC2', 'EXC3', 'EXC4'].map(name => [name, name || '—']);

export const DETAIL_TEXTS = ['qd_wpk', 'qd_wcoord', 'qd_dop', 'qd_wps', 'qd_bolt'] as const;
const LONG: (keyof DossierMeta)[] = ['qd_dop', 'qd_wps', 'qd_bolt'];

type Props = {
  draft: DraftFields<DossierMeta>;
  /** Missing for who may only read. */
  onSave?: () => Promise<unknown>;
  onClose: () => void;
};

/** What the dossier says beside the records of the project. */
export function DetailsSheet({ draft, onSave, onClose }: Props) {
  const actions = onSave && [{ label: wt('qdx.f_save'), primary: true, onPress: onSave }];
  return (
    <Sheet visible title={wt('qdx.f_title')} onClose={onClose} actions={actions}>
      <TrText style={WT.note}>{wt('qdx.f_hint')}</TrText>
      <CompactSelect
        label={wt('qdx.f_exc')}
        value={draft.values.qd_exc}
        options={EXECUTION_CLASSES}
        disabled={!onSave}
        onChange={qd_exc => draft.edit({ qd_exc })}
      />
      {newerNotes(draft)('qd_exc')}
      {DETAIL_TEXTS.map(name => {
        const text = name.replace('qd_', 'qdx.f_');
        return (
          <DraftText
            key={name}
            draft={draft}
            name={name}
            label={wt(text)}
            placeholder={wt(`${text}_ph`)}
            maxLength={DOSSIER_META[name]}
            multiline={LONG.includes(name)}
            editable={!!onSave}
          />
        );
      })}
    </Sheet>
  );
}
