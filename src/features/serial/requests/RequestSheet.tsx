/*
 * The form for asking for goods from one series at a time. Texts, checks and sending belong to
 * useRequestForm; this component draws its values and decides what follows a sending: closing with
 * a message, or staying open for the next series with amounts still typed. The hook sits outside
 * the inner Sheet, so its values outlast the new mount that a change of `done` causes.
 */
import { useState } from 'react';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { EmptyList } from '@/kit/EmptyList';
import { NoteBox } from '@/kit/notices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import { productQuantity, unitName } from '../base/quantities';
import { QuantityRow } from './QuantityRow';
import { NamedLine } from './RequestDetail';
import { type RequestFormProps, useRequestForm } from './useRequestForm';

/**
 * Everything besides these three goes to the hook unchanged.
 */
type Props = RequestFormProps & {
  sub: string;
  /**
   * Gets the id of the request just made. On the project page this selects it on the board.
   */
  onSent?: (id: number) => void;
  onClose: () => void;
};

/** Asks for something from the stock. */
export function RequestSheet({ sub, onSent, onClose, ...form }: Props) {
  const { host, offers, places, earliest } = form;
  // `place` is undefined when a new place is wanted; the select then shows its entry 0, and the
  // fields for name and address appear.
  const { values, edit, type, send, leave, series, place, typed } = useRequestForm(form);
  /** The series that has been asked while something is still typed for the next one. */
  const [done, setDone] = useState('');

  async function submit() {
    // Without a result the form stays as it is, open and with its texts.
    const sent = await send();
    if (!sent) return;
    // `series` is still the one from the render in which the button was pressed, so the note names
    // the series just sent even if the form has moved on to the next.
    if (sent.isMore) setDone(dotted(series.code, series.name));
    else {
      onClose();
      host.tell(wt('p5.ser.req_sent'));
    }
    // Runs after each series sent, also while the sheet stays open for another, and is skipped
    // when the reply brought no id.
    if (sent.rid) onSent?.(sent.rid);
  }

  return (
    <Sheet
      // The next series shows from its top.
      key={done}
      visible
      title={wt('p5.ser.req_new')}
      sub={sub}
      onClose={() => leave(onClose)}
      actions={[{ label: wt('p5.ser.req_send'), primary: true, onPress: submit }]}
    >
      {!!done && <NoteBox>{`${done}: ${wt('p5.ser.req_sent')}`}</NoteBox>}
      <TrText style={WT.note}>{wt('p5.ser.req_hint')}</TrText>
      {offers.length > 1 && (
        <Select
          label={wt('p5.ser.list')}
          options={offers.map(offer => [offer.id, dotted(offer.code, offer.name)])}
          value={series.id}
          onChange={serial => edit({ serial })}
        />
      )}
      {offers.length === 1 && host.seriesOf && (
        <NamedLine label={wt('p5.ser.list')} name={dotted(series.code, series.name)} more={series.location_name} />
      )}
      {typed.map(({ product, text }) => {
        // The product's own label comes first and the general name of the unit steps in when that
        // is empty. The row's key joins series and product, so changing the series gives new
        // fields even where product ids are equal.
        const unit = product.unit_l || unitName(product.unit);
        return (
          <QuantityRow
            key={`${series.id} ${product.id}`}
            {...{ product, unit }}
            sub={`${wt('p5.ser.in_stock_c')}: ${productQuantity(product, product.stock)}`}
            a11y={dotted(product.code, host.seriesOf ? wt('p5.ser.qty') : unit)}
            value={text}
            onChange={next => type(product, next)}
          />
        );
      })}
      {!typed.length && <EmptyList none={wt('p5.ser.no_products')} noMatch={null} done={null} />}
      <DateField label={wt('p5.ser.need')} min={earliest} value={values.need} onChange={need => edit({ need })} />
      <Select
        label={wt('p5.ser.place')}
        options={[...places.map(({ id, name }) => [id, name] as const), [0, wt('p5.ser.place_new')]]}
        value={place?.id ?? 0}
        onChange={id => edit({ place: id })}
      />
      {!place && (
        <>
          <TextField
            label={wt('p5.ser.place_name')}
            placeholder={wt('p5.ser.place_ph')}
            maxLength={160}
            value={values.place_name}
            onChangeText={place_name => edit({ place_name })}
          />
          <TextField
            label={wt('p5.buy.f.address')}
            maxLength={255}
            value={values.place_address}
            onChangeText={place_address => edit({ place_address })}
          />
        </>
      )}
      <TextField
        multiline
        label={wt('p5.buy.note')}
        placeholder={wt('p5.ser.note_ph')}
        maxLength={1000}
        value={values.note}
        onChangeText={note => edit({ note })}
      />
    </Sheet>
  );
}
