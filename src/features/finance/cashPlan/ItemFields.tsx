import { isSet, toNumber } from '@/core/figures';
import { amountText, moneyParse } from '@/core/numbers';
import { foldTr, sortNatural } from '@/core/order';
import { t } from '@/core/texts';
import type { DraftFields } from '@/core/useDraft';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { MoneyField } from '@/kit/MoneyField';
import { Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { type BudgetItem, CATEGORIES, type ItemState, type Plan, PRIORITIES, type Priority, STATES } from './records';
import { categoryText, dayText, normDate, priorityOf, priorityText, stateOf, stateText, weekdayText } from './rules';

export const itemForm = (item: BudgetItem) => ({
  title: item.title ?? '',
  amount: amountText(isSet(item.amount) ? toNumber(item.amount) : null),
  due_date: normDate(item.due_date),
  category: item.category || 'other',
  priority: priorityOf(item),
  status: stateOf(item),
  supplier: item.supplier ?? '',
  note: item.note ?? '',
});

export type ItemForm = ReturnType<typeof itemForm>;

const MOST = 8;

/** Suppliers that hold what was typed. */
function suggest({ items, suppliers }: Plan, typed: string) {
  const wanted = foldTr(typed.trim());
  const names = new Set([...suppliers, ...items.map(({ supplier }) => supplier ?? '')].filter(Boolean));
  return sortNatural(
    [...names].filter(name => foldTr(name) !== wanted && foldTr(name).includes(wanted)),
    name => name,
  ).slice(0, MOST);
}

type Props = { plan: Plan; draft: DraftFields<ItemForm>; canWrite: boolean };

export function ItemFields({ plan, draft, canWrite }: Props) {
  const { values, edit } = draft;
  const note = newerNotes(draft);
  const lock = { disabled: !canWrite };
  const suggested = canWrite ? suggest(plan, values.supplier) : [];
  return (
    <>
      <DraftText
        draft={draft}
        name="title"
        editable={canWrite}
        label={t('Ne için')}
        placeholder={t('Civata siparişi')}
      />
      <MoneyField
        editable={canWrite}
        label={t('Tutar (€)')}
        placeholder="5000"
        keyboardType="default"
        read={moneyParse}
        value={values.amount}
        onChangeText={amount => edit({ amount })}
      />
      {note('amount')}
      <DateField
        {...EVER}
        {...lock}
        write={weekdayText}
        label={t('Gereken gün')}
        value={values.due_date}
        onChange={due_date => edit({ due_date })}
      />
      {note('due_date', dayText)}
      <Select
        {...lock}
        label={t('Kategori')}
        value={values.category}
        options={CATEGORIES.map((each): Option => [each, categoryText(each)])}
        onChange={category => edit({ category })}
      />
      {note('category', categoryText)}
      <Select
        {...lock}
        label={t('Öncelik')}
        value={values.priority}
        options={PRIORITIES.map((each): Option<Priority> => [each, priorityText(each)])}
        onChange={priority => edit({ priority })}
      />
      {note('priority', priorityText)}
      <Select
        {...lock}
        label={t('Durum')}
        value={values.status}
        options={STATES.map((each): Option<ItemState> => [each, stateText(each)])}
        onChange={status => edit({ status })}
      />
      {note('status', stateText)}
      <DraftText
        draft={draft}
        name="supplier"
        editable={canWrite}
        label={t('Tedarikçi')}
        placeholder={t('Örn. Klöckner')}
      />
      {suggested.length > 0 && (
        <Row>
          {suggested.map(each => (
            <Button key={each} sm title={each} onPress={() => edit({ supplier: each })} />
          ))}
        </Row>
      )}
      <DraftText
        draft={draft}
        name="note"
        multiline
        editable={canWrite}
        label={t('Açıklama')}
        placeholder={t('Montaj için M16 civata seti, 3 hat')}
      />
    </>
  );
}
