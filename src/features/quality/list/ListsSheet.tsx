import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { DraftText } from '@/shared/forms/DraftText';
import { type InspectionsHost, inspectionPath } from '../host';
import { listTexts } from '../model/listTexts';
import { AUDIT_LIST_CODES } from '../model/tables';
import type { InspectionList, StandardChecklist } from '../records';

const SAFETY_LISTS: string[] = Object.values(AUDIT_LIST_CODES);

const nameOf = ({ code, name }: StandardChecklist) => wt(`in.cl.${code}`) || name;

/** Safety officers keep only their own. */
const shownIn = ({ role, checklists }: InspectionList) =>
  checklists.filter(({ code }) => role !== 'hse_officer' || SAFETY_LISTS.includes(code));

/** By code, one item a line. */
const textsIn = (list: InspectionList): Record<string, string> =>
  Object.fromEntries(shownIn(list).map(each => [each.code, listTexts(each).join('\n')]));

/** The checklists that new inspections begin with. */
export function ListsSheet({ host }: { host: InspectionsHost }) {
  const draft = useDraft('inspection checklists', textsIn(host.data));

  async function store() {
    await draft.saveOver({
      look: host.look,
      read: textsIn,
      async send(_, changes) {
        for (const [code, text = ''] of Object.entries(changes)) {
          await api(inspectionPath(host, 'checklist_save'), { code, items: text.split('\n') });
        }
        await host.reload();
        return changes;
      },
    });
    host.closeSheet();
  }

  return (
    <Sheet
      visible
      title={wt('in.edit_lists')}
      onClose={() => draft.leave(host.closeSheet)}
      actions={[{ label: wt('common.save') || wt('in.save'), primary: true, onPress: store }]}
    >
      {shownIn(host.data).map(list => (
        <DraftText
          key={list.code}
          multiline
          label={dotted(nameOf(list), wt('in.list_hint'))}
          // Wholly in view, as the phone does by itself.
          inputStyle={{ minHeight: 19 * (draft.values[list.code] ?? '').split('\n').length }}
          draft={draft}
          name={list.code}
        />
      ))}
    </Sheet>
  );
}
