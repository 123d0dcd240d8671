import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import type { DraftFields } from '@/core/useDraft';
import { Fact, FactList } from '@/kit/Fact';
import { Panel } from '@/kit/Panel';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { NewerNote } from '@/shared/forms/NewerNote';
import type { CustomerForm } from './forms';

type Name = keyof CustomerForm;

const FIELDS: [name: Name, label: string, maxLength: number, input?: ComponentProps<typeof TextField>][] = [
  ['name', 'cu.f_name', 190],
  ['short_name', 'cu.f_short', 60],
  ['address', 'cu.f_address', 255],
  ['city', 'cu.f_city', 120],
  ['country', 'cu.f_country', 80],
  ['report_lang', 'cu.f_lang', 0],
  ['vat_no', 'cu.f_vat', 60, { autoCapitalize: 'characters', autoCorrect: false }],
  ['note', 'cu.f_note', 2000],
];

const languageName = (code: string) => wt(`cu.lang_${code}`) || code;

type Props = {
  title: string;
  draft: DraftFields<CustomerForm>;
  canWrite: boolean;
  /** What can be done with the customer, at the end. */
  children?: ReactNode;
};

/** The master data of a customer. */
export function CustomerFields({ title, draft, canWrite, children }: Props) {
  const { values, newer, edit, drop } = draft;

  function field([name, key, maxLength, input]: (typeof FIELDS)[number]) {
    const label = wt(key);
    if (!canWrite) {
      const value = name === 'report_lang' ? languageName(values[name]) : values[name];
      return !!value && <Fact key={name} label={label} value={value} />;
    }
    const seen = newer[name];
    return (
      <View key={name}>
        {name === 'report_lang' ? (
          <Select
            label={label}
            options={['de', 'tr', 'en'].map(code => [code, languageName(code)])}
            value={values[name]}
            onChange={code => edit({ [name]: code })}
          />
        ) : (
          <TextField
            label={name === 'name' ? `${label} *` : label}
            maxLength={maxLength}
            {...input}
            value={values[name]}
            onChangeText={text => edit({ [name]: text })}
          />
        )}
        <NewerNote text={name === 'report_lang' && seen ? languageName(seen) : seen} onDrop={() => drop([name])} />
      </View>
    );
  }

  return (
    <Panel title={title} bodyStyle={styles.fields}>
      {canWrite ? FIELDS.map(field) : <FactList>{FIELDS.map(field)}</FactList>}
      {children}
    </Panel>
  );
}

const styles = StyleSheet.create({ fields: { gap: 12 } });
