import { useState } from 'react';
import { fmtD } from '@/core/dates';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import type { Option } from '@/kit/choices';
import { Fold } from '@/kit/Fold';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { TrText } from '@/ui/TrText';
import type { ClaimsData } from '../model/records';
import { LETTER_TEXTS, letterPairs, type NoticeFieldProps } from './noticeForm';
import { addressBlock } from './rules';

type Props = NoticeFieldProps & {
  data: ClaimsData;
  /** Only he gets a letter. */
  onClient: boolean;
  late?: string | null;
};

const COMPANY = -1;

export function LetterFields({ data, values, edit, canWrite, onClient, late }: Props) {
  const { doc_lang, addressee, letter_date } = values;
  const [isOpen, setOpen] = useState(false);
  const contacts = data.recipients?.contacts ?? [];
  const isPicked = canWrite && contacts.length > 0;
  const texts = doc_lang === 'de' || doc_lang === 'en' ? LETTER_TEXTS[doc_lang] : [];
  const hasOwn = (name: string) => letterPairs(doc_lang).some(([, client]) => client === name);
  const l = wt(`rk.lang_${doc_lang}`);
  return (
    <>
      {onClient && (
        <TrText accessibilityRole="header" style={WT.h3}>
          {wt('eg.letter_btn')}
        </TrText>
      )}
      <Select
        label={wt('eg.f.lang')}
        hint={wt('rk.doc_lang_h')}
        disabled={!canWrite}
        value={doc_lang}
        options={['de', 'tr', 'en'].map((code): Option => [code, wt(`rk.lang_${code}`)])}
        onChange={code => edit({ doc_lang: code })}
      />
      {onClient && (
        <>
          {texts.map((name, i) => (
            <TextField
              key={name}
              multiline
              editable={canWrite}
              label={wt(['eg.f.desc_l', 'eg.f.aff_l', 'eg.f.meas_l'][i] ?? '', { l })}
              hint={hasOwn(name) && !values[name] ? t('Boşken yukarıdaki metin yazdırılır') : undefined}
              maxLength={[8000, 2000, 4000][i]}
              value={values[name]}
              onChangeText={text => edit({ [name]: text })}
            />
          ))}
          {/* All of it is filled in already. */}
          <Fold
            title={dotted(wt('cl.hf.addressee'), wt('eg.f.ldate'))}
            sub={dotted(addressee.split('\n')[0], fmtD(letter_date))}
            isOpen={isOpen}
            onToggle={() => setOpen(!isOpen)}
          >
            <DateField
              {...EVER}
              clear
              disabled={!canWrite}
              label={wt('eg.f.ldate')}
              hint={dotted(wt('eg.f.ldate_h'), late)}
              value={values.letter_date}
              onChange={letter_date => edit({ letter_date })}
            />
            <TextField
              editable={canWrite}
              label={wt('eg.f.lrev')}
              hint={wt('eg.f.lrev_h')}
              keyboardType="number-pad"
              maxLength={2}
              value={values.letter_rev}
              onChangeText={text => edit({ letter_rev: text.replace(/\D/g, '') })}
            />
            {isPicked && (
              <Select
                label={wt('cl.hf.addressee')}
                placeholder={wt('cl.rc.pick')}
                options={[
                  ...contacts.map(({ name, role }, i): Option<number> => [i, dotted(name, role)]),
                  [COMPANY, wt('cl.rc.company_only')],
                ]}
                onChange={place => edit({ addressee: addressBlock(data, contacts[place]?.name) })}
              />
            )}
            <TextField
              multiline
              editable={canWrite}
              label={isPicked ? undefined : wt('cl.hf.addressee')}
              accessibilityLabel={wt('cl.hf.addressee')}
              hint={wt('eg.f.addr_h')}
              placeholder={wt('cl.hf.addressee_ph')}
              maxLength={500}
              value={addressee}
              onChangeText={text => edit({ addressee: text })}
            />
          </Fold>
        </>
      )}
    </>
  );
}
