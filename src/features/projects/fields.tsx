import { StyleSheet, View } from 'react-native';
import { amountParse, numCheck } from '@/core/numbers';
import { t } from '@/core/texts';
import { Chips } from '@/kit/Chips';
import type { Option } from '@/kit/choices';
import { MoneyField } from '@/kit/MoneyField';
import { half } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { type ClientChoice, clientOptions, NEW_CLIENT, suggestNames } from './forms';

type ClientProps = {
  label: string;
  clients: string[];
  value: ClientChoice;
  onChange: (value: ClientChoice) => void;
};

export function ClientField({ label, clients, value, onChange }: ClientProps) {
  return (
    <>
      <Select
        label={label}
        value={value.sel}
        options={clientOptions(value.sel, clients)}
        onChange={sel => onChange({ ...value, sel })}
      />
      {value.sel === NEW_CLIENT && (
        <TextField
          placeholder={t('Yeni müşterinin adı')}
          maxLength={200}
          value={value.nw}
          onChangeText={nw => onChange({ ...value, nw })}
        />
      )}
    </>
  );
}

type PriceProps = { value: string; onChange: (price: string) => void };

export const PriceField = ({ value, onChange }: PriceProps) => (
  <MoneyField style={half} label={t('Sözleşme bedeli (EUR)')} value={value} onChangeText={onChange} />
);

/** Stops what would go out without the price that stands there. */
export const checkPrice = (price: string) => numCheck([[t('Sözleşme bedeli (EUR)'), price]], amountParse);

type QuoteProps = { label: string; quotes: Option<number>[]; value: number; onChange: (id: number) => void };

export const QuoteField = ({ quotes, ...props }: QuoteProps) => (
  <Select {...props} style={half} options={[[0, t('— teklife bağlı değil —')], ...quotes]} />
);

type NameProps = { label: string; value: string; onChange: (name: string) => void; users: string[] };

/** A name, finished from those of the users. */
export function NameField({ label, value, onChange, users }: NameProps) {
  const names = suggestNames(value, users);
  return (
    <View style={[half, styles.name]}>
      <TextField label={label} value={value} onChangeText={onChange} autoCorrect={false} />
      {names.length > 0 && <Chips items={names.map((name): Option => [name, name])} onChange={onChange} />}
    </View>
  );
}

const styles = StyleSheet.create({
  name: { gap: 8 },
});
