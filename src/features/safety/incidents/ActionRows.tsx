import { StyleSheet, View } from 'react-native';
import { newRowKey } from '@/core/mergeRows';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Check } from '@/kit/Check';
import type { Option } from '@/kit/choices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { TextField } from '@/kit/TextField';
import { W, WT } from '@/kit/tables';
import { DateField } from '@/shared/forms/calendar/DateField';
import { EVER } from '@/shared/forms/calendar/useCalendar';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import type { HseListReply } from '../records';
import type { ActionRow } from './form';

type Props = Pick<HseListReply, 'users'> & {
  /** The day on which it happened. */
  date: string;
  rows: ActionRow[];
  /** What somebody else has made of them. */
  newer?: ActionRow[];
  onChange: (rows: ActionRow[]) => void;
  onDrop: () => void;
};

/** What is to be done so that it doesn't happen again. */
export function ActionRows({ date, rows, newer, users, onChange, onDrop }: Props) {
  const change = (key: string, fields: Partial<ActionRow>) =>
    onChange(rows.map(row => (row.key === key ? { ...row, ...fields } : row)));
  const nameOf = (user: number) => users.find(({ id }) => id === user)?.name ?? '';
  const add = () =>
    onChange([...rows, { key: newRowKey(), text: '', owner: 0, owner_name: '', due_on: '', done: false }]);

  return (
    <>
      <TrText style={WT.h3}>{wt('hse.actions')}</TrText>
      {rows.map(({ key, text, owner, owner_name, due_on, done }) => (
        <View key={key} style={styles.row}>
          <TextField
            multiline
            placeholder={wt('hse.act_text')}
            maxLength={500}
            value={text}
            onChangeText={typed => change(key, { text: typed })}
          />
          <Row>
            <Select
              style={half}
              label={wt('hse.act_owner')}
              value={owner}
              options={[
                [0, owner_name && !owner ? dotted(owner_name, wt('hse.act_owner_nouser')) : '—'],
                ...users.map(({ id, name }): Option<number> => [id, name]),
              ]}
              // Who isn't among the users any more.
              placeholder={owner_name}
              onChange={next => {
                if (next !== owner) change(key, { owner: next, owner_name: nameOf(next) });
              }}
            />
            <DateField
              clear
              {...EVER}
              min={date}
              style={half}
              label={wt('hse.act_due')}
              value={due_on}
              onChange={day => change(key, { due_on: day })}
            />
          </Row>
          <Row style={styles.foot}>
            <Check label={wt('hse.act_done')} value={done} onChange={isDone => change(key, { done: isDone })} />
            <Button
              kind="ghost"
              icon="trash"
              a11y={wt('hse.act_rm')}
              onPress={() => onChange(rows.filter(row => row.key !== key))}
            />
          </Row>
        </View>
      ))}
      <NewerNote text={newer?.map(({ text }) => text).join('; ')} onDrop={onDrop} />
      <Button icon="plus" title={wt('hse.add_action')} onPress={add} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { gap: 8, padding: 10, borderWidth: 1, borderColor: W.ln, borderRadius: W.r.ctl },
  foot: { justifyContent: 'space-between' },
});
