import { View } from 'react-native';
// biome-ignore lint/plugin: one form enters a quote in several requests.
import { useCreateOnce } from '@/core/offline/useCreateOnce';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useFormKey } from '@/core/useFormKey';
import { MoneyField } from '@/kit/MoneyField';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { TrText } from '@/ui/TrText';
import { yearsAround } from '../rules/days';
import { countText } from '../rules/goods';
import { type GroupQuoteDraft, groupQuoteBody, groupQuoteFault, groupQuoteTexts, groupText } from '../rules/quote';
import { type Answer, registeredName } from '../rules/supplierNames';
import type { ShownPurchase } from './changeAsSeen';
import { DecisionSheet } from './DecisionSheet';
import { knownKeys, ownQuote } from './ownQuotes';
import { type DecisionProps, useDecisionForm } from './useDecisionForm';

const EMPTY: GroupQuoteDraft = { supplier: '', date: '', note: '', prices: {}, names: {} };

/** Of one that has gone another way than the request at hand. */
function otherState({ record: { row }, boot }: ShownPurchase, sibling: number) {
  const st = boot.rows.find(({ id }) => id === sibling)?.st;
  return st && st !== row.st && wt(`p5.buy.st.${st}`);
}

/** Enters what one supplier asks for everything that was requested together. */
export function GroupQuoteSheet(props: DecisionProps) {
  const { record, boot, query } = props;
  const { row, group } = record;
  const name = useFormKey(`purchase quotes ${row.id}`);
  const draft = useDraft(name, EMPTY);
  const decision = useDecisionForm(props, draft, 'quote_multi');
  const createOnce = useCreateOnce<string, object | null | undefined>(name, draft.isDirty);
  const { values, edit } = draft;
  const isLocked = decision.isBusy;
  const hasRental = group.some(({ rent }) => rent);

  /** The server would refuse them all for one that takes no quote any more. */
  function onlyOpen(typed: GroupQuoteDraft, now: ShownPurchase) {
    const isGone = ([id]: [string, string]) =>
      !now.record.group.some(each => String(each.id) === id) || !!otherState(now, Number(id));
    const prices = Object.entries(typed.prices);
    const gone = prices.filter(([id, price]) => isGone([id, price]) && price.trim());
    if (!gone.length) return groupQuoteBody(typed);
    edit({ prices: Object.fromEntries(prices.filter(each => !isGone(each))) });
    const names = gone.map(([id]) => typed.names[id] ?? id).join(', ');
    throw new Error(
      t('Artık teklif almıyor: {d}. Fiyatı çıkarıldı, diğerlerini kontrol edip yeniden gönderin.', { d: names }),
    );
  }

  async function enter(typed: GroupQuoteDraft, answer?: Answer): Promise<object | null | undefined> {
    const sent = { ...typed, supplier: registeredName(boot.suppliers, typed.supplier) };
    const texts = groupQuoteTexts(sent);
    const reply = await createOnce({
      known: knownKeys(props),
      body: Object.fromEntries(texts),
      send: () => decision.change({}, { body: (_, now) => ({ ...onlyOpen(sent, now), ...answer }) }),
      async find(isMine) {
        const now = await query.look();
        const isStored = texts.every(([id]) => ownQuote(now, id, (_, quote) => groupText(quote), isMine));
        if (!isStored) return undefined;
        decision.see(now);
        return { reply: {} };
      },
    });
    return decision.orAsked(reply, chosen => {
      edit({ supplier: chosen.supplier });
      return enter({ ...sent, supplier: chosen.supplier }, chosen);
    });
  }

  function send() {
    const fault = groupQuoteFault(values);
    if (fault) throw new Error(wt(...fault));
    return decision.decide(wt('p5.buy.quote_added'), () => enter(values));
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
          <TrText style={WT.cap}>{dotted(countText(qty, unit), otherState(props, id))}</TrText>
          <MoneyField
            label={wt(hasRental ? 'p5.buy.rent_price' : 'p5.buy.price_total')}
            accessibilityLabel={dotted(no, title)}
            value={values.prices[id] ?? ''}
            editable={!isLocked && !otherState(props, id)}
            onChangeText={price =>
              edit({ prices: { ...values.prices, [id]: price }, names: { ...values.names, [id]: dotted(no, title) } })
            }
          />
        </View>
      ))}
      <TrText style={WT.cap}>{wt('p5.buy.q_multi_hint')}</TrText>
    </DecisionSheet>
  );
}
