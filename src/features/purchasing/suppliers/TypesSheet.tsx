import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { confirm } from '@/core/dialogs';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { type PurchaseBoot, type PurchaseType, readPurchaseBoot } from '../records';
import { buyPath, type Place } from '../rules/places';
import { Entry } from './Entry';
import { isAdded, NAMES, TypeEditor, type TypeForm, typeForm } from './TypeEditor';
import type { Spend } from './useSpend';

type Props = { place: Place; boot: PurchaseBoot; spend: Spend; onClose: () => void };

/** The kinds of purchases by which spending is told apart. */
export function TypesSheet({ place, boot, spend, onClose }: Props) {
  const { query, change } = spend;
  const [opened, open] = useState<PurchaseType>();
  const code = opened?.code ?? '';
  const edited = boot.types.find(type => type.code === code) ?? opened;
  const { values, edit, save, drop, leave } = useDraft(`purchase type ${code || 'new'}`, typeForm(edited));

  /** What the user hasn't touched is sent as it is by now. */
  const send = (changes: Partial<TypeForm>) =>
    change('type_save', async () => {
      const { types } = readPurchaseBoot(await api(buyPath(place, 'boot')));
      if (!code && isAdded(types, values)) return undefined;
      const now = types.find(type => type.code === code) ?? edited;
      return { code, ...typeForm(now), ...changes };
    });

  async function store() {
    if (await save(send)) open(undefined);
  }

  async function remove(type: PurchaseType) {
    const question = wt('p5.buy.type_del_q', { n: type.name || type.code });
    if (!(await confirm(wt('p5.buy.type_del'), question, wt('p5.buy.type_del'), true))) return;
    if (!(await change('type_del', () => ({ code: type.code }))) || type.code !== code) return;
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
        {...{ edited, values }}
        categories={boot.cost_cats}
        isBusy={query.busy}
        onChange={edit}
        onCancel={() => leave(() => open(undefined))}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({ buttons: { marginTop: 4 } });
