import { newPackDraft, type PackDraftItem } from './edit/draft';
import { PackSheet } from './edit/PackSheet';
import { Picker } from './edit/Picker';
import type { PackHost, PackListsSheet } from './host';
import { NoteSheet } from './receipt/NoteSheet';
import { Receive } from './receipt/Receive';

type Props = {
  host: PackHost;
  sheet: PackListsSheet;
  onClose: () => void;
  /** Gets the list that was filled in or changed. */
  onSaved: (id: string) => void;
};

/** The form that is open over the lists. */
export function PackSheets({ host, sheet, onClose, onSaved }: Props) {
  const { pid, base, openSheet, stateOf, reload } = host;
  if (sheet.at === 'picker') {
    const create = (items: PackDraftItem[]) => openSheet({ at: 'editor', draft: newPackDraft(base.raw, items) });
    return <Picker {...{ pid, base, onClose }} onCreate={create} />;
  }
  if (sheet.at === 'editor') {
    const saved = (id: string) => {
      onClose();
      if (id) onSaved(id);
      reload();
    };
    return <PackSheet {...{ pid, base, onClose }} draft={sheet.draft} onSaved={saved} />;
  }
  if (sheet.at === 'note') return <NoteSheet {...{ host, onClose }} />;
  // Deleted meanwhile, it still stands there with what was typed for it.
  const list = base.raw.packlists?.find(({ id }) => id === sheet.list.id) ?? sheet.list;
  const state = stateOf(list) ?? sheet.state;
  return state ? <Receive {...{ host, list, state, onClose }} /> : null;
}
