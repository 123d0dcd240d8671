import { createContext, Fragment, useContext, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { SearchBox } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { ManagementHost } from '../host';
import type { BlockOf, Filter, ViewQuery } from '../records';
import { chosenIn, filtered, viewAddress } from './query';

type Props = { host: ManagementHost; block: BlockOf<'filters'> };

/** The searches typed since the view was asked for: its answer draws the filters anew. */
export const Typed = createContext<{ current: ViewQuery }>({ current: {} });

/** Narrows down what the view shows. What is chosen counts at once, a search when it is sent off. */
export function Filters({ host, block }: Props) {
  const address = viewAddress(host.query);
  const [answered] = useState(address);
  const kept = useContext(Typed);
  const [typed, setTyped] = useState(kept.current);
  const items = address === answered ? block.items : chosenIn(block.items, host.query);
  const apply = (changed?: ViewQuery) => host.ask(filtered(items, host.query, typed, changed));
  const segments = items.flatMap(item => (item.k === 'seg' ? [item] : []));

  function type(text: ViewQuery) {
    kept.current = { ...typed, ...text };
    setTyped(kept.current);
  }

  function draw(item: Filter) {
    switch (item.k) {
      case 'title':
        return (
          <Row style={styles.line}>
            <TrText role="heading" style={WT.h3}>
              {item.text}
            </TrText>
            {!!item.sub && <TrText style={WT.note}>{item.sub}</TrText>}
          </Row>
        );
      case 'select':
        return (
          <Select
            // The first option says what can be chosen: "All projects".
            placeholder={item.options[0]?.[1]}
            // Numbers come as text, too.
            options={item.options.map(([value, label]) => [String(value), label])}
            value={String(item.value ?? '')}
            onChange={value => apply({ [item.name]: value })}
            style={half}
          />
        );
      case 'search':
        return (
          <View style={[styles.line, styles.search]}>
            <SearchBox
              placeholder={item.ph ?? wt('common.search')}
              value={typed[item.name] ?? item.value}
              autoFocus={item.name in typed}
              onChangeText={text => type({ [item.name]: text })}
              onSubmitEditing={() => apply()}
              style={styles.field}
            />
            <Button title={wt('common.search') || '…'} onPress={() => apply()} />
          </View>
        );
      case 'check':
        return (
          !!item.name && (
            <Check
              label={item.label}
              value={!!item.on}
              onChange={isOn => apply({ [item.name]: isOn ? item.value : '0' })}
            />
          )
        );
      case 'link':
        return <Button sm title={item.text ?? ''} onPress={() => host.open(item)} />;
      case 'rules':
        return <Button sm icon="gear" title={item.text} onPress={() => host.openSheet({ k: 'rules' })} />;
      default:
        return null;
    }
  }

  return (
    <View style={styles.filters}>
      <Row>
        {items.map((item, i) => (
          <Fragment key={i}>{draw(item)}</Fragment>
        ))}
      </Row>
      {segments.length > 0 && (
        <Row>
          {segments.map((item, i) => (
            <Button
              key={i}
              sm
              kind={item.on ? 'chosen' : undefined}
              title={item.text ?? ''}
              onPress={() => host.open(item)}
            />
          ))}
        </Row>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  filters: { gap: 8 },
  line: { width: '100%' },
  search: { flexDirection: 'row', alignItems: 'flex-end', gap: 8 },
  field: { flex: 1 },
});
