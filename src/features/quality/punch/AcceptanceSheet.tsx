import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import { Chips } from '@/kit/Chips';
import type { Option } from '@/kit/choices';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { Field } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { DraftText } from '@/shared/forms/DraftText';
import { newerNotes } from '@/shared/forms/newerNotes';
import { openSite } from '@/shell/links/openHref';
import { TrText } from '@/ui/TrText';
import { acceptanceOf, printHref, storeAcceptance } from './acceptance';
import type { PunchHost } from './host';

type Props = { host: PunchHost; onClose: () => void };

const RECORD_LANGS: Option[] = [
  ['de', 'Deutsch'],
  ['tr', 'Türkçe'],
  ['en', 'English'],
];

/** Fills in the acceptance record, which a page of the platform stores and prints. */
export function AcceptanceSheet({ host, onClose }: Props) {
  const { pid, data, look, send } = host;
  const { abn, can, rows } = data;
  const draft = useDraft(`acceptance ${pid}`, acceptanceOf(abn));
  const { values, edit } = draft;
  const [hasFailed, setFailed] = useState(false);

  async function storeAndPrint() {
    setFailed(false);
    const stored = await draft
      .saveOver({
        // The page itself can't renew a lost session; this request does.
        look,
        read: now => acceptanceOf(now.abn),
        send: (record, _, latest) =>
          send(async () => {
            await storeAcceptance(pid, record);
            return { ...latest, abn: { ...latest.abn, ...record, parts: record.parts ? 1 : 0 } };
          }),
      })
      .catch(error => {
        setFailed(true);
        throw error;
      });
    onClose();
    return openSite(printHref(pid, acceptanceOf(stored?.abn), true));
  }

  /** What couldn't be stored is still there when the sheet is opened again. */
  function print() {
    if (!can) draft.drop();
    onClose();
    return openSite(printHref(pid, values, false));
  }

  const note = newerNotes(draft);
  const text = (name: 'ag' | 'an' | 'scope' | 'remarks', placeholder = '') => (
    <DraftText
      multiline
      label={wt(`rpk.abn_${name}`)}
      placeholder={placeholder}
      maxLength={2000}
      draft={draft}
      name={name}
    />
  );
  return (
    <Sheet
      visible
      title={wt('rpk.abn')}
      sub={abn?.client ?? ''}
      onClose={() => draft.leave(onClose)}
      actions={[
        hasFailed && { label: t('Kaydetmeden yazdır'), onPress: print },
        { label: 'PDF', icon: 'doc', primary: true, onPress: can ? storeAndPrint : print },
      ]}
    >
      <TrText style={WT.note}>
        {wt('rpk.abn_lead')}
        {!can && ` ${wt('rpk.abn_ro')}`}
      </TrText>
      <DateField label={wt('rpk.abn_date')} value={values.date} onChange={date => edit({ date })} />
      {note('date', fmtD)}
      <DraftText label={wt('rpk.abn_place')} maxLength={200} draft={draft} name="place" />
      <Select label={wt('rpk.abn_lang')} value={values.lang} options={RECORD_LANGS} onChange={lang => edit({ lang })} />
      {note('lang', lang => lang.toUpperCase())}
      {text('ag')}
      {text('an')}
      {text('scope', wt('rpk.abn_scope_ph'))}
      <Check label={wt('rpk.abn_parts')} value={values.parts} onChange={parts => edit({ parts })} />
      {note('parts', parts => (parts ? '✓' : '–'))}
      <Field label={wt('rpk.abn_result')}>
        <Chips
          items={['ok', 'rest', 'no'].map((result): Option => [result, wt(`rpk.abn_r_${result}`)])}
          value={values.result}
          onChange={result => edit({ result })}
        />
      </Field>
      {note('result', result => wt(`rpk.abn_r_${result}`))}
      <TrText style={WT.note}>{wt('rpk.abn_open_n', { n: rows.filter(({ done }) => !done).length })}</TrText>
      {text('remarks')}
    </Sheet>
  );
}
