import { type ReactNode, useDeferredValue, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/texts';
import { numberText } from '@/core/written';
import { TrText } from '@/ui/TrText';
import { Button } from './Button';
import { EmptyList } from './EmptyList';
import { LongRows } from './LongRows';
import { MANY, tall } from './lists';
import { PickRow } from './PickRow';
import { Row } from './Row';
import { SearchBox } from './TextField';
import { WT } from './tables';
import { useFound } from './useFound';
import { useStable } from './useStable';

type PartId = string | number;

/** How a part reads. */
type Reads<Part, Id extends PartId> = {
  idOf: (part: Part) => Id;
  nameOf: (part: Part) => string;
  /** What stands under the name. */
  subOf?: (part: Part) => string;
  /** What it is found by besides its name; without it that is `subOf`. */
  textOf?: (part: Part) => string;
  /** What stands under its row, such as a warning. */
  more?: (part: Part) => ReactNode;
};

type Props<Part, Id extends PartId> = {
  /**
   * In the order in which they stand, filtered as the page likes: what it leaves out stays chosen. The same list each time,
   * so that thousands aren't made ready for the search again.
   */
  parts: readonly Part[];
  part: Reads<Part, Id>;
  /** How many there are, where `parts` are only some of them. */
  total?: number;

  /** The chosen ones. What has left the project is for the page to take out. */
  value: ReadonlySet<Id>;
  onChange: (value: ReadonlySet<Id>) => void;
  /** "Clear" only takes away what shows. */
  keepsHidden?: boolean;
  disabled?: boolean;

  /** So many rows are drawn, and as many more at each press; all without it. */
  most?: number;
  /** Of the search. */
  placeholder?: string;
};

/** Several of up to 20,000 parts. It scrolls with the sheet or page that it stands in. */
export function PartPicker<Part, Id extends PartId = string>(props: Props<Part, Id>) {
  const { parts, part, total = parts.length, value, onChange, keepsHidden, disabled } = props;
  const { most = Number.POSITIVE_INFINITY, placeholder = t('Ara…') } = props;
  const { idOf, nameOf, subOf, textOf = subOf, more } = part;
  const [typed, setTyped] = useState('');
  const found = useFound(parts, typed, { nameOf, textOf });
  // Until then the rows are those of an earlier search.
  const isFinding = useDeferredValue(typed) !== typed;
  // Other parts begin with the first rows again.
  const [grown, setGrown] = useState({ found, by: 0 });
  const by = grown.found === found ? grown.by : 0;
  const shown = useMemo(() => found.slice(0, most + by), [found, most, by]);
  const hidden = found.length - shown.length;
  const isWhole = useMemo(() => found.every(part => value.has(idOf(part))), [found, value]);

  function clear() {
    const shown = new Set(found.map(idOf));
    onChange(new Set(keepsHidden ? [...value].filter(id => !shown.has(id)) : []));
  }

  const press = useStable((pressed: PartId) => {
    const id = pressed as Id;
    const next = new Set(value);
    if (!next.delete(id)) next.add(id);
    onChange(next);
  });

  return (
    <View style={[styles.picker, parts.length > MANY && tall]}>
      {parts.length > FEW && <SearchBox placeholder={placeholder} value={typed} onChangeText={setTyped} />}
      <Row>
        <TrText style={[WT.text, styles.count]}>
          {t('{n} / {m} parça seçili', { n: numberText(value.size), m: numberText(total) })}
        </TrText>
        <Button
          sm
          title={t('Hepsini seç ({n})', { n: numberText(found.length) })}
          disabled={disabled || isWhole || isFinding}
          onPress={() => onChange(new Set([...value, ...found.map(idOf)]))}
        />
        <Button
          sm
          title={t('Seçimi kaldır')}
          disabled={disabled || !value.size || (keepsHidden && isFinding)}
          onPress={clear}
        />
      </Row>
      <LongRows
        rows={shown}
        draw={part => {
          const id = idOf(part);
          return (
            <View key={id}>
              <PickRow
                id={id}
                name={nameOf(part)}
                sub={subOf?.(part)}
                isOn={value.has(id)}
                disabled={disabled}
                onPress={press}
              />
              {more && <View style={styles.more}>{more(part)}</View>}
            </View>
          );
        }}
      />
      {!found.length && (
        <EmptyList none={t('Henüz parça yok.')} noMatch={t('Bulunamadı.')} done={null} hasAny={parts.length > 0} />
      )}
      {hidden > 0 && (
        <Button
          kind="ghost"
          title={t('Daha fazla göster ({n})', { n: numberText(hidden) })}
          onPress={() => setGrown({ found, by: by + most })}
        />
      )}
    </View>
  );
}

/** More parts than that can be searched. */
const FEW = 12;

const styles = StyleSheet.create({
  picker: { gap: 8 },
  count: { width: '100%' },
  more: { paddingLeft: 28 },
});
