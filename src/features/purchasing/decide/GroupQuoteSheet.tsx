import { View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import { yearsAround } from '../rules/days';
import { countText } from '../rules/goods';
import { type GroupQuoteDraft, groupQuoteBody, groupQuoteFault } from '../rules/quote';
import { Amount } from './Amount';
import { DecisionSheet } from './DecisionSheet';
import { hasQuote } from './stored';
import { type DecisionProps, useDecision } from './useDecision';

const EMPTY: GroupQuoteDraft = { supplier: '', date: '', note: '', prices: {} };

/** Enters what one supplier asks for everything that was requested together. */
export function GroupQuoteSheet(props: DecisionProps) {
  const { record, boot } = props;
  const { row, group } = record;
  const draft = useDraft(`purchase quotes ${row.id}`, EMPTY);
  const decision = useDecision(props, draft, 'quote_multi');
  const { values, edit } = draft;
  const isLocked = decision.isBusy;
  const hasRental = group.some(({ rent }) => rent);

  /** Of one that has gone another way than the request at hand: it may take no quote any more. */
  function stateOf(sibling: number) {
    const st = boot.rows.find(({ id }) => id === sibling)?.st;
    return st && st !== row.st && wt(`p5.buy.st.${st}`);
  }

  function send() {
    const fault = groupQuoteFault(values);
    if (fault) throw new Error(wt(...fault));
    const body = groupQuoteBody(values);
    // They are stored together, so one of them tells about all.
    const quoted = [row, ...boot.rows].find(({ id }) => id in body.prices) ?? row;
    return decision.decide({
      row: quoted,
      body,
      isIn: (now, answer) => hasQuote(now, { ...body, ...answer, price: body.prices[now.id] ?? '' }),
      message: wt('p5.buy.quote_added'),
    });
  }

  return (
    <DecisionSheet
      record={record}
      boot={boot}
      title={wt('p5.buy.q_multi_t')}
      label={wt('p5.buy.quote_add')}
      decision={decision}
      onSend={send}
    >
      <TextField
        label={wt('p5.buy.c.sup')}
        placeholder={wt('p5.buy.ph.sup')}
        maxLength={160}
        value={values.supplier}
        editable={!isLocked}
        onChangeText={supplier => edit({ supplier })}
      />
      <DateField
        clear
        label={wt('p5.buy.delivery')}
        {...yearsAround(boot.today)}
        value={values.date}
        disabled={isLocked}
        onChange={date => edit({ date })}
      />
      <TextField
        multiline
        label={wt('p5.buy.note')}
        maxLength={500}
        value={values.note}
        editable={!isLocked}
        onChangeText={note => edit({ note })}
      />
      {group.map(({ id, no, title, spec, qty, unit }) => (
        <View key={id} style={{ gap: 4 }}>
          <TrText style={WT.bodyB}>{dotted(no, title)}</TrText>
          {!!spec && <TrText style={WT.cap}>{spec}</TrText>}
          <TrText style={WT.cap}>{dotted(countText(qty, unit), stateOf(id))}</TrText>
          <Amount
            label={wt(hasRental ? 'p5.buy.rent_price' : 'p5.buy.price_total')}
            accessibilityLabel={dotted(no, title)}
            value={values.prices[id] ?? ''}
            editable={!isLocked}
            onChangeText={price => edit({ prices: { ...values.prices, [id]: price } })}
          />
        </View>
      ))}
      <TrText style={WT.cap}>{wt('p5.buy.q_multi_hint')}</TrText>
    </DecisionSheet>
  );
}
