import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/shell/kit/Sheet';
import { TextField } from '@/shell/kit/TextField';
import { type InspCtx, inspectionPath } from '../context';
import { listTexts } from '../model/listTexts';
import { AUDIT_LIST_CODES } from '../model/tables';

const SAFETY_LISTS: string[] = Object.values(AUDIT_LIST_CODES);

/** The checklists that new inspections begin with, one item a line. */
export function ListsSheet({ ctx }: { ctx: InspCtx }) {
  const { role, checklists } = ctx.list;
  const shown = checklists.filter(({ code }) => role !== 'hse_officer' || SAFETY_LISTS.includes(code));
  const texts = Object.fromEntries(shown.map(list => [list.code, listTexts(list).join('\n')]));
  const { values, edit, save, leave } = useDraft<Record<string, string>>('inspection checklists', texts);

  async function store() {
    await save(async changes => {
      for (const { code } of shown) {
        const text = changes[code];
        if (text === undefined) continue;
        await api(inspectionPath(ctx, 'checklist_save'), { code, items: text.split('\n') });
      }
      await ctx.reload();
      return changes;
    });
    ctx.closeSheet();
  }

  return (
    <Sheet
      visible
      title={wt('in.edit_lists')}
      onClose={() => leave(ctx.closeSheet)}
      actions={[{ label: wt('common.save') || wt('in.save'), primary: true, onPress: store }]}
    >
      {shown.map(({ code, name }) => (
        <TextField
          key={code}
          multiline
          label={dotted(wt(`in.cl.${code}`) || name, wt('in.list_hint'))}
          value={values[code]}
          // Wholly in view, as the phone does by itself.
          inputStyle={{ minHeight: 19 * (values[code] ?? '').split('\n').length }}
          onChangeText={text => edit({ [code]: text })}
        />
      ))}
    </Sheet>
  );
}
