import { Fragment, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { SearchBox } from '@/kit/TextField';
import { CONTROL, WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import { F } from '@/ui/theme';
import type { Host } from '../host';
import type { Filter, ViewQuery } from '../records';
import { filtered } from './query';

type Props = { host: Host; items: Filter[] };

/** Narrows down what the view shows. What is chosen counts at once, a search when it is sent off. */
export function Filters({ host, items }: Props) {
  const [typed, setTyped] = useState<ViewQuery>({});
  const apply = (changed?: ViewQuery) => host.ask(filtered(items, host.query, typed, changed));
  const segments = items.flatMap(item => (item.k === 'seg' ? [item] : []));

  function draw(item: Filter) {
    switch (item.k) {
      case 'title':
        return (
          <Row style={styles.line}>
            <TrText role="heading" style={WT.h3}>
              {item.text}
            </TrText>
            {!!item.sub && <TrText style={WT.r}>{item.sub}</TrText>}
          </Row>
        );
      case 'select':
        return (
          <Select
            // The first option says what can be chosen: "All projects".
            placeholder={item.options[0]?.[1]}
            options={item.options}
            value={item.value}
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
              onChangeText={text => setTyped({ ...typed, [item.name]: text })}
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
        return (
          <Pressable role="button" onPress={() => host.openSheet({ k: 'rules' })} style={styles.rules}>
            <TrText style={[WT.link, styles.rulesText]}>{item.text}</TrText>
          </Pressable>
        );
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
              kind={item.on ? 'pri' : undefined}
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
  rules: { minHeight: CONTROL, justifyContent: 'center' },
  rulesText: { fontFamily: F.sb },
});
