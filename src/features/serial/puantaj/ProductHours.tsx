import { StyleSheet, View } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { shortNumber } from '@/core/written';
import { Button } from '@/kit/Button';
import { Panel } from '@/kit/Panel';
import { WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import { productQuantity } from '../base/quantities';
import type { SerialProduct } from '../base/records';
import { FigureField } from '../output/FigureField';
import { ProductHead } from '../output/ProductHead';
import { type DayHours, per, writeHours } from './dayHours';

type Props = { product: SerialProduct; made: unknown; hours: DayHours; onAdd: () => void };

/** Who worked on one product. */
export function ProductHours({ product, made, hours, onAdd }: Props) {
  const rows = hours.rowsOf(product.id);
  const total = hours.hoursOf(product.id);
  const speed = { a: shortNumber(toNumber(made) / total), b: per(total, made), u: product.unit_l ?? '' };
  return (
    <Panel bodyStyle={styles.body}>
      <ProductHead product={product}>
        {dotted(
          product.worktype_name,
          wt('p5.ser.today_n', { n: productQuantity(product, made) }),
          total > 0 ? wt('p5.ser.speed', speed) : wt('p5.ser.no_hours'),
        )}
      </ProductHead>
      {rows.map(row => (
        <PersonRow key={row.key} {...{ row, hours }} product={product.id} />
      ))}
      {!rows.length && <TrText style={WT.note}>{wt('p5.ser.no_people')}</TrText>}
      <View style={styles.row}>
        <Button
          icon="plus"
          title={wt('p5.ser.add_person')}
          a11y={`${wt('p5.ser.add_person')}: ${product.code}`}
          onPress={onAdd}
        />
        <TrText
          style={[WT.note, styles.total]}
        >{`${wt('p5.buy.total')} ${shortNumber(total, 1)} ${wt('p5.ser.h')}`}</TrText>
      </View>
    </Panel>
  );
}

type RowProps = { row: ReturnType<DayHours['rowsOf']>[number]; product: number; hours: DayHours };

function PersonRow({ row, product, hours }: RowProps) {
  const { key, person, name, trade, text, isNewer, theirs } = row;
  return (
    <>
      {text != null && (
        <View style={styles.row}>
          <View style={styles.name}>
            <TrText style={WT.bodyB}>{name}</TrText>
            {!!trade && <TrText style={WT.note}>{trade}</TrText>}
          </View>
          <FigureField
            accessibilityLabel={`${name} · ${wt('p5.ser.h')}`}
            value={text}
            write={writeHours}
            onChange={next => hours.type(key, next)}
            style={styles.field}
          />
          <TrText style={WT.note}>{wt('p5.ser.h')}</TrText>
          <Button
            kind="ghost"
            icon="trash"
            a11y={`${wt('common.delete')}: ${name}`}
            onPress={() => hours.remove(product, person)}
          />
        </View>
      )}
      <NewerNote
        text={isNewer ? `${name} · ${theirs ?? 0} ${wt('p5.ser.h')}` : undefined}
        onDrop={() => hours.drop([key])}
      />
    </>
  );
}

const styles = StyleSheet.create({
  body: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  total: { flex: 1, textAlign: 'right' },
  field: { width: 72 },
});
