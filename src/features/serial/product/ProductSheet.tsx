import { View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { MoneyField } from '@/kit/MoneyField';
import { NoteBox } from '@/kit/notices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { letterScale } from '@/ui/letterScale';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import { productQuantity, unitName, unitOf } from '../base/quantities';
import type { SerialProduct } from '../base/records';
import { readAs } from './form';
import { useProduct } from './useProduct';

/** The choice that is no work type yet. */
const NEW = '+';

type Props = {
  host: SeriesHost;
  onClose: () => void;
  /** As it was opened; missing for a new one. */
  product?: SerialProduct;
};

/** What a product is, in which unit it is counted, and what goes into one unit. */
export function ProductSheet({ host, onClose, product: opened }: Props) {
  const { types, units } = host.data;
  const form = useProduct(host, opened);
  const { draft, product, unit, isConverted, fields, figures } = form;
  const { values, newer, edit, leave } = draft;
  const { typeBefore, worktype } = values;

  async function save() {
    if (!(await form.save())) return;
    onClose();
    host.tell(wt('common.saved'));
  }

  function chooseType(choice: string) {
    if (choice !== NEW) edit({ typeBefore: '', worktype: choice });
    else if (!typeBefore) edit({ typeBefore: worktype, worktype: '' });
  }

  const note = newerNotes(draft);

  return (
    <Sheet
      visible
      title={opened ? opened.code : wt('p5.ser.prod_add')}
      sub={opened?.name ?? undefined}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('common.save'), primary: true, onPress: save }]}
    >
      <Row>
        <View style={[half, { flexBasis: 100 * letterScale() }]}>
          <DraftText
            draft={draft}
            name="code"
            label={wt('p5.ser.code')}
            placeholder="LV3"
            maxLength={30}
            autoCapitalize="characters"
            autoCorrect={false}
          />
        </View>
        <View style={[half, { flexGrow: 2, flexBasis: 200 * letterScale() }]}>
          <DraftText draft={draft} name="name" label={wt('p5.ser.name')} maxLength={200} />
        </View>
      </Row>
      <View>
        <Select
          label={wt('p5.ser.wtype')}
          options={[...types.map(({ name }) => [name, name] as const), [NEW, wt('p5.ser.wt_new')]]}
          // One that is no longer offered.
          placeholder={product?.worktype_name ?? worktype}
          value={typeBefore ? NEW : worktype}
          onChange={chooseType}
        />
        {note('worktype')}
      </View>
      {!!typeBefore && (
        <TextField
          label={wt('p5.ser.wt_new_q')}
          maxLength={60}
          value={worktype}
          onChangeText={name => edit({ worktype: name })}
        />
      )}
      <View>
        <Select
          label={wt('p5.ser.unit_track')}
          hint={wt('p5.ser.unit_hint')}
          options={units.map(({ code, name }) => [code, name])}
          value={unit}
          onChange={form.editUnit}
        />
        {newer.count?.unit !== unit && note('count', count => unitName(count.unit))}
      </View>
      {product && unit !== unitOf(product) && toNumber(product.made) > 0 && (
        <NoteBox>
          {wt('p5.ser.unit_change_warn', { n: productQuantity(product, product.made), u: unitName(unit) })}
        </NoteBox>
      )}
      {fields.map(([name, { label, isMoney, sign }]) => {
        const Input = isMoney ? MoneyField : TextField;
        return (
          <View key={name}>
            <Input
              label={label(unit)}
              hint={sign && readAs(figures[name], sign(unit))}
              placeholder={wt('p5.ser.optional')}
              keyboardType="decimal-pad"
              value={figures[name]}
              onChangeText={text => form.editFigure(name, text)}
            />
            {!isConverted && note(name)}
          </View>
        );
      })}
      {!fields.some(([, { isMoney }]) => isMoney) && <TrText style={WT.note}>{wt('p5.ser.prices_mgr')}</TrText>}
    </Sheet>
  );
}
