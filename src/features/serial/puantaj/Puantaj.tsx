import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { WT } from '@/kit/tables';
import { UnsavedBar } from '@/kit/UnsavedBar';
import { useSheet } from '@/kit/useSheet';
import { FootBar } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import type { SeriesHost } from '../base/host';
import type { SerialProduct } from '../base/records';
import { DayHead } from '../output/DayHead';
import { useUnsavedSteps } from '../output/useDayDraft';
import { useGoOn } from '../output/useGoOn';
import { ByType } from './ByType';
import { useDayHours } from './dayHours';
import { PersonSheet } from './PersonSheet';
import { ProductHours } from './ProductHours';

/** The second step of the workshop's day: who worked on what, and how long. */
export function Puantaj({ host }: { host: SeriesHost }) {
  const { sid, data: boot, send, tell } = host;
  const date = boot.date ?? '';
  const hours = useDayHours(host);
  const [added, setAdded] = useState<number[]>([]);
  const [staffed, openPeople, closePeople] = useSheet<SerialProduct>();
  const isOutputUnsaved = useUnsavedSteps(sid).includes(`${date} work`);

  const madeOf = ({ id }: SerialProduct) => boot.day?.qty[id] ?? 0;
  const isShown = (product: SerialProduct) =>
    toNumber(madeOf(product)) > 0 || hours.rowsOf(product.id).length > 0 || added.includes(product.id);
  const products = boot.products.filter(isShown);
  const others = boot.products.filter(product => !isShown(product));
  const goOn = useGoOn(host);

  async function save(isDone: boolean) {
    if (isDone && isOutputUnsaved) throw new Error(`${wt('p5.ser.flow1')}: ${wt('p5.ser.unsaved')}`);
    if (!(await hours.save(isDone))) return;
    tell(wt(isDone ? 'p5.ser.day_closed' : 'common.saved'));
    if (isDone) goOn('work');
  }

  async function markForLater() {
    if (!(await send('day_mark', { date }))) return;
    tell(wt('p5.ser.later_ok'));
    goOn('work');
  }

  return (
    <>
      <DayHead host={host} step="puantaj" />
      <TrText style={WT.note}>{wt('p5.ser.puantaj_hint', { l: boot.sp.location_name ?? '' })}</TrText>
      {products.map(product => (
        <ProductHours
          key={product.id}
          {...{ product, hours }}
          made={madeOf(product)}
          onAdd={() => openPeople(product)}
        />
      ))}
      {!products.length && (
        <Panel>
          <EmptyList none={wt('p5.ser.no_boxes')} noMatch={null} done={null} />
        </Panel>
      )}
      {others.length > 0 && (
        <Select
          label={wt('p5.ser.add_other')}
          placeholder="—"
          options={others.map(({ id, code, name }) => [id, dotted(code, name)])}
          onChange={id => setAdded([...added, id])}
        />
      )}
      {products.length > 0 && <ByType {...{ products, madeOf, hours }} />}
      <Row>
        <Button title={wt('p5.ser.back')} onPress={() => goOn('work')} style={styles.button} />
        <Button title={wt('p5.ser.later')} onPress={markForLater} style={styles.button} />
        <Button
          kind={hours.changed.length ? undefined : 'pri'}
          icon="check"
          title={wt('p5.ser.day_done')}
          onPress={() => save(true)}
          style={styles.button}
        />
      </Row>
      {hours.changed.length > 0 && (
        <FootBar>
          <UnsavedBar
            count={hours.changed.length}
            title={wt('common.save')}
            save={() => save(false)}
            drop={() => hours.drop()}
          />
        </FootBar>
      )}
      {staffed && <PersonSheet product={staffed} workers={boot.workers} hours={hours} onClose={closePeople} />}
    </>
  );
}

const styles = StyleSheet.create({ button: half });
