import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PurchaseBoot, PurchaseType } from '../records';
import { Entry } from './Entry';
import { isAsTyped, NAMES, TypeEditor, type TypeForm, typeForm } from './TypeEditor';
import type { Spend, SpendReply } from './useSpend';

type Props = {
  boot: PurchaseBoot;
  /** Loads the types afresh. */
  look: () => Promise<PurchaseBoot>;
  spend: Spend;
  onClose: () => void;
};

/** The kinds of purchases by which spending is told apart. */
export function TypesSheet({ boot, look, spend, onClose }: Props) {
  const { query, change } = spend;
  const [opened, open] = useState<PurchaseType>();
  const code = opened?.code ?? '';
  const edited = boot.types.find(type => type.code === code) ?? opened;
  const name = `purchase type ${code || 'new'}`;
  const draft = useDraft(name, typeForm(edited));
  const { values, isDirty, drop, leave } = draft;
  const createOnce = useCreateOnce<string, SpendReply | undefined>(name, isDirty);

  const post = (form: TypeForm, of = code) => change('type_save', { code: of, ...form });

  const add = () =>
    createOnce({
      known: boot.types.map(type => type.code),
      body: values,
      send: () => post(values),
      async find(isMine) {
        const isStored = (type: PurchaseType) => !type.off && NAMES.some(each => isMine(type.code, type[each]));
        const stored = (await look()).types.find(isStored);
        return stored && { reply: {}, amend: isAsTyped(stored, values) ? undefined : () => post(values, stored.code) };
      },
    });

  const update = () =>
    draft.saveOver({
      look,
      read({ types }) {
        const now = types.find(type => type.code === code);
        return now && typeForm(now);
      },
      send: latest => post(latest),
    });

  async function store() {
    if (await (code ? update() : draft.save(add))) open(undefined);
  }

  async function remove(type: PurchaseType) {
    const question = wt('p5.buy.type_del_q', { n: type.name || type.code });
    if (!(await confirm(wt('p5.buy.type_del'), question, wt('p5.buy.type_del'), true))) return;
    const reply = await decide({
      shown: boot,
      look,
      find: now => now.types.find(each => each.code === type.code && !each.off),
      wanted: null,
      send: () => change('type_del', { code: type.code }),
    });
    if (reply === undefined || type.code !== code) return;
    drop();
    open(undefined);
  }

  return (
    <Sheet
      visible
      title={wt('p5.buy.types')}
      onClose={() => !query.busy && leave(onClose)}
      actions={[
        { label: wt(edited ? 'common.save' : 'common.add'), primary: true, disabled: query.busy, onPress: store },
      ]}
    >
      <TrText style={WT.cap}>{wt('p5.buy.types_hint')}</TrText>
      {boot.types
        .filter(({ off }) => !off)
        .map(type => (
          <Entry key={type.code} of={type} name={type.name || type.code}>
            <TrText style={WT.cap}>{dotted(...new Set(NAMES.map(name => type[name])))}</TrText>
            <Row style={styles.buttons}>
              <Button sm title={wt('common.edit')} disabled={query.busy} onPress={() => leave(() => open(type))} />
              {type.code !== 'diger' && (
                <Button sm title={wt('p5.buy.type_del')} disabled={query.busy} onPress={() => remove(type)} />
              )}
            </Row>
          </Entry>
        ))}
      <TypeEditor
        key={code}
        {...{ edited, draft }}
        categories={boot.cost_cats}
        isBusy={query.busy}
        onCancel={() => leave(() => open(undefined))}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({ buttons: { marginTop: 4 } });
