import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { type InspCtx, inspectionPath } from '../context';
import { listTexts } from '../model/listTexts';
import { AUDIT_LIST_CODES } from '../model/tables';
import { readInspectionList, type StandardChecklist } from '../records';

const SAFETY_LISTS: string[] = Object.values(AUDIT_LIST_CODES);

const textOf = (list: StandardChecklist) => listTexts(list).join('\n');

const nameOf = ({ code, name }: StandardChecklist) => wt(`in.cl.${code}`) || name;

/** The checklists that new inspections begin with, one item a line. */
export function ListsSheet({ ctx }: { ctx: InspCtx }) {
  const { role, checklists } = ctx.list;
  const shown = checklists.filter(({ code }) => role !== 'hse_officer' || SAFETY_LISTS.includes(code));
  const texts = Object.fromEntries(shown.map(list => [list.code, textOf(list)]));
  const { values, newer, edit, save, leave } = useDraft<Record<string, string>>('inspection checklists', texts);

  /** Of the changed lists, those that somebody else has changed since. */
  async function changedByOthers() {
    const { checklists: now } = readInspectionList(await api(inspectionPath(ctx, 'list')));
    return now.filter(list => {
      const { code } = list;
      const text = textOf(list);
      const isKnown = text === values[code] || (text === texts[code] && newer[code] === undefined);
      return values[code] !== texts[code] && !isKnown;
    });
  }

  async function store() {
    const others = await changedByOthers();
    const title = t('Bu arada başkası kaydetti');
    if (others.length && !(await confirm(title, others.map(nameOf).join(', '), t('Yine de kaydet'), true))) return;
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
      {shown.map(list => {
        const text = values[list.code] ?? '';
        return (
          <TextField
            key={list.code}
            multiline
            label={dotted(nameOf(list), wt('in.list_hint'))}
            value={text}
            // Wholly in view, as the phone does by itself.
            inputStyle={{ minHeight: 19 * text.split('\n').length }}
            onChangeText={typed => edit({ [list.code]: typed })}
          />
        );
      })}
    </Sheet>
  );
}
