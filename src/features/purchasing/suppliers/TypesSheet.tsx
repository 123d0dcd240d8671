import { StyleSheet } from 'react-native';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { isSame } from '@/core/isSame';
import { wt } from '@/core/server/webDict';
import { forgetSheets } from '@/core/session/ownWork';
import { dotted } from '@/core/texts';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { PurchaseBoot, PurchaseType } from '../records';
import { buyPath, type Place } from '../rules/places';
import { Entry } from './Entry';
import { NAMES, TypeEditor, type TypeForm, typeForm, withAllNames } from './TypeEditor';
import type { Spend } from './useSpend';

/** What the sheet is about: a type that is being edited, else a new one. */
export type ShownTypes = { opened?: PurchaseType };

type Props = ShownTypes & {
  place: Place;
  boot: PurchaseBoot;
  /** Loads the types afresh. */
  look: () => Promise<PurchaseBoot>;
  spend: Spend;
  show: (types: ShownTypes) => void;
  onClose: () => void;
};

const inUse = ({ types }: PurchaseBoot) => types.filter(({ off }) => !off);

/** The kinds of purchases by which spending is told apart. */
export function TypesSheet({ place, opened, boot, look, spend, show, onClose }: Props) {
  const { query, change } = spend;
  const post = (values: TypeForm, code = '') => change('type_save', { code, ...values });
  const form = useRecordForm({
    name: 'purchase type',
    isInline: true,
    host: { data: boot, look },
    opened,
    rows: inUse,
    idOf: ({ code }) => code,
    formOf: typeForm,
    textOf: values => withAllNames(values).tr,
    create: values => post(values),
    // After a lost answer it may be there already, just as it was typed.
    change: async (values, type) => (isSame(withAllNames(values), typeForm(type)) ? {} : post(values, type.code)),
    onClose: () => show({}),
  });
  const { record: edited, leave } = form;

  async function remove(type: PurchaseType) {
    const question = wt('p5.buy.type_del_q', { n: type.name || type.code });
    if (!(await confirm(wt('p5.buy.type_del'), question, wt('p5.buy.type_del'), true))) return;
    const reply = await decide({
      shown: boot,
      look,
      find: now => inUse(now).find(({ code }) => code === type.code),
      wanted: null,
      send: () => change('type_del', { code: type.code }),
    });
    if (reply === undefined) return;
    forgetSheets<ShownTypes>(buyPath(place, 'types'), ({ opened: each }) => each?.code === type.code);
    if (type.code !== edited?.code) return;
    form.drop();
    show({});
  }

  return (
    <Sheet
      visible
      title={wt('p5.buy.types')}
      onClose={() => !query.busy && leave(onClose)}
      actions={[
        { label: wt(edited ? 'common.save' : 'common.add'), primary: true, disabled: query.busy, onPress: form.store },
      ]}
    >
      <TrText style={WT.cap}>{wt('p5.buy.types_hint')}</TrText>
      {inUse(boot).map(type => (
        <Entry key={type.code} of={type} name={type.name || type.code}>
          <TrText style={WT.cap}>{dotted(...new Set(NAMES.map(name => type[name])))}</TrText>
          <Row style={styles.buttons}>
            <Button
              sm
              title={wt('common.edit')}
              disabled={query.busy}
              onPress={() => leave(() => show({ opened: type }))}
            />
            {type.code !== 'diger' && (
              <Button sm title={wt('p5.buy.type_del')} disabled={query.busy} onPress={() => remove(type)} />
            )}
          </Row>
        </Entry>
      ))}
      <TypeEditor
        key={edited?.code}
        edited={edited}
        draft={form}
        categories={boot.cost_cats}
        isBusy={query.busy}
        onCancel={form.close}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({ buttons: { marginTop: 4 } });
