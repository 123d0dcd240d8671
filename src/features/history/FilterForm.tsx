import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { FilterBar } from '@/kit/FilterBar';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { SearchBox } from '@/kit/TextField';
import { DateField } from '@/shared/forms/calendar/DateField';
import { type HistoryFilterSet, historyFilters } from './filters';
import type { HistoryReply } from './records';
import { historyModuleLabel } from './tags';

type Props = {
  reply: HistoryReply;
  inEffect: HistoryFilterSet;
  onFilter: (filters: HistoryFilterSet) => unknown;
};

/** A choice filters at once, and takes along the days and the search that wait for the button. */
export function FilterForm({ reply, inEffect, onFilter }: Props) {
  const { pid, projects, modules, users } = reply;
  const { from, to, q } = inEffect;
  const [typed, setTyped] = useState({ from, to, q });
  const enter = (change: Partial<typeof typed>) => setTyped(now => ({ ...now, ...change }));
  const apply = (change?: Partial<HistoryFilterSet>) => onFilter(historyFilters({ ...inEffect, ...typed, ...change }));
  const { n, ...filters } = inEffect;

  /** By one of the server's values, which stays to choose from while it is in effect. */
  const choice = (
    key: 'proj' | 'm' | 'u',
    title: string,
    all: string,
    values: string[],
    nameOf: (value: string) => string,
  ) => ({
    // Each choice speaks for itself: the title stands over the open list only.
    placeholder: title,
    value: inEffect[key],
    options: [...new Set(['', ...values, inEffect[key]])].map(
      (value): Option<string> => [value, value ? nameOf(value) : all],
    ),
    onChange: (value: string) => apply({ [key]: value }),
  });
  const projectNames = new Map(projects.map(([id, name]) => [String(id), name]));

  return (
    <View style={styles.form}>
      {!pid && projects.length > 0 && (
        <Select
          {...choice(
            'proj',
            wt('hist.project'),
            wt('hist.all_proj'),
            [...projectNames.keys()],
            id => projectNames.get(id) ?? id,
          )}
        />
      )}
      <FilterBar
        style={styles.bar}
        selects={[
          choice('m', wt('hist.module'), wt('hist.all_mod'), modules, historyModuleLabel),
          choice('u', wt('hist.user'), wt('hist.all_user'), users, user => user),
        ]}
        right={
          <Row>
            {(['from', 'to'] as const).map(key => (
              <DateField
                key={key}
                past
                clear
                label={wt(`hist.${key}`)}
                value={typed[key]}
                onChange={day => enter({ [key]: day })}
                style={half}
              />
            ))}
          </Row>
        }
      />
      <Row>
        <SearchBox
          value={typed.q}
          onChangeText={text => enter({ q: text })}
          onSubmitEditing={() => apply()}
          placeholder={wt('hist.search')}
          maxLength={100}
          style={styles.search}
        />
        <Button kind="pri" title={wt('hist.apply')} onPress={() => apply()} />
      </Row>
      {Object.values(filters).some(Boolean) && (
        <Button
          kind="ghost"
          icon="x"
          title={wt('hist.reset')}
          onPress={() => onFilter(historyFilters())}
          style={styles.reset}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 8 },
  bar: { marginBottom: 0 },
  search: { flexGrow: 1, flexShrink: 1, flexBasis: 180 },
  reset: { alignSelf: 'flex-start' },
});
