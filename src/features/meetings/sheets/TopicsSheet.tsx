import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { asSeen } from '@/core/asSeen';
import { attempt } from '@/core/attempt';
import { decide } from '@/core/decide';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { useLeaveScreen } from '@/core/leaving';
import { oneByOne } from '@/core/oneByOne';
import { wt } from '@/core/server/webDict';
import { dotted, t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { useRecordForm } from '@/core/useRecordForm';
import { Button } from '@/kit/Button';
import { ColourSheet } from '@/kit/ColourSheet';
import { EmptyList } from '@/kit/EmptyList';
import { Row } from '@/kit/Row';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { CONTROL, W, WT } from '@/kit/tables';
import { NewerNote } from '@/shared/forms/NewerNote';
import { TrText } from '@/ui/TrText';
import type { MeetingTopic } from '../../tasks/base/records';
import { useHost } from '../host';
import type { MeetingsBoot } from '../records';

const COLOURS = Object.values(W.line);

/** What the meetings of the project are about. A change is sent at once. */
export function TopicsSheet({ onClose }: { onClose: () => void }) {
  const { data: boot } = useHost();
  const leave = useLeaveScreen();
  const isManager = toNumber(boot.manager) > 0;
  return (
    <Sheet visible title={wt('meet.topics_btn')} sub={wt('meet.topics_hint')} onClose={() => leave(onClose)}>
      {!isManager && <TrText style={WT.body}>{wt('meet.only_pm_note')}</TrText>}
      {isManager && !boot.topics.length && <EmptyList none={wt('meet.no_topics')} noMatch={null} done={null} />}
      {isManager && boot.topics.map((topic, place) => <TopicRow key={topic.code} topic={topic} place={place} />)}
      {isManager && <NewTopic />}
    </Sheet>
  );
}

const codesOf = ({ topics }: MeetingsBoot) => topics.map(({ code }) => code);

function TopicRow({ topic, place }: { topic: MeetingTopic; place: number }) {
  const { pid, data: boot, look, send } = useHost();
  const { code, name, color } = topic;
  const { values, isDirty, newer, edit, drop, saveOver } = useDraft(`meeting topic ${pid} ${code}`, { name });
  const [isChoosing, setChoosing] = useState(false);
  const inTurn = useRef(oneByOne()).current;
  const topicIn = ({ topics }: MeetingsBoot) => topics.find(each => each.code === code);

  /** When the field is left, and by its button: a tap on that doesn't leave the field on a phone. */
  async function rename() {
    if (!isDirty || !values.name.trim()) return;
    await inTurn(() =>
      saveOver({
        look,
        read(now) {
          const latest = topicIn(now);
          return latest && { name: latest.name };
        },
        // Both have happened: it is sent already.
        send: async (_, { name }, now) =>
          name === undefined
            ? undefined
            : send('topic_save', { code, name: name.trim(), color: topicIn(now)?.color ?? color }),
      }),
    );
  }

  /** Beside a name that somebody else may have changed. */
  const recolour = (colour: string) =>
    inTurn(async () => {
      const now = topicIn(await look());
      if (!now) throw new Error(t('Bu kayıt artık yok.'));
      await send('topic_save', { code, name: now.name, color: colour });
    });

  function move(by: 1 | -1) {
    const order = codesOf(boot).filter(each => each !== code);
    order.splice(place + by, 0, code);
    return asSeen({
      shown: boot,
      look,
      read: now => ({ order: codesOf(now) }),
      wanted: { order },
      send: () => send('topic_move', { code, dir: by > 0 ? 'down' : 'up' }),
    });
  }

  /** The topic, with all that would lose it. */
  function withUse(now: MeetingsBoot) {
    const found = topicIn(now);
    const items = now.meetings.flatMap(meeting => meeting.items).filter(({ kind }) => kind !== 'task');
    const uses = [...now.tasks, ...items].filter(each => each.topic === code).map(({ id }) => id);
    return found && { ...found, uses };
  }

  const shown = withUse(boot);
  const used = wt('meet.topic_used', { n: shown?.uses.length });

  async function remove() {
    if (!(await confirm(wt('meet.topic_del_q', { t: name }), used, wt('common.delete'), true))) return;
    await decide({
      shown,
      look: async () => withUse(await look()),
      find: now => now,
      wanted: null,
      send: () => send('topic_delete', { code }),
    });
    drop();
  }

  return (
    <View style={styles.topic}>
      <View style={styles.name}>
        <Pressable
          role="button"
          aria-label={`${wt('meet.topic_color')}: ${name}`}
          onPress={() => setChoosing(true)}
          style={styles.colour}
        >
          <View style={[styles.dot, { backgroundColor: color }]} />
        </Pressable>
        <TextField
          accessibilityLabel={`${wt('meet.topic_name')}: ${name}`}
          maxLength={80}
          value={values.name}
          style={styles.field}
          onChangeText={name => edit({ name })}
          // Over a colleague's name only by the button.
          onBlur={() => newer.name === undefined && attempt(rename())}
        />
      </View>
      <NewerNote text={newer.name} onDrop={() => drop()} />
      <Row>
        <Button sm icon="chev-up" a11y={`${wt('meet.up')}: ${name}`} disabled={!place} onPress={() => move(-1)} />
        <Button
          sm
          icon="chev-down"
          a11y={`${wt('meet.down')}: ${name}`}
          disabled={place === boot.topics.length - 1}
          onPress={() => move(1)}
        />
        {isDirty && <Button sm kind="pri" title={wt('common.save')} onPress={rename} />}
        <Button sm kind="ghost" icon="trash" a11y={dotted(`${wt('common.delete')}: ${name}`, used)} onPress={remove} />
      </Row>
      <ColourSheet
        visible={isChoosing}
        colours={COLOURS}
        value={color}
        onPick={colour => attempt(recolour(colour))}
        onClose={() => setChoosing(false)}
      />
    </View>
  );
}

function NewTopic() {
  const { pid, data: boot, look, send } = useHost();
  const { values, edit, store } = useRecordForm({
    name: `meeting topics ${pid}`,
    isInline: true,
    host: { data: boot, look },
    rows: ({ topics }) => topics,
    idOf: ({ code }) => code,
    formOf: () => ({ name: '' }),
    textOf: ({ name }) => name,
    create: ({ name }) =>
      send('topic_save', { code: '', name: name.trim(), color: COLOURS[boot.topics.length % COLOURS.length] }),
    found: ({ name }) => ({ text: name, reply: {} }),
  });

  return (
    <View style={styles.name}>
      <TextField
        placeholder={wt('meet.topic_name')}
        maxLength={80}
        value={values.name}
        style={styles.field}
        onChangeText={name => edit({ name })}
      />
      <Button icon="plus" title={wt('meet.topic_add')} disabled={!values.name.trim()} onPress={store} />
    </View>
  );
}

const styles = StyleSheet.create({
  topic: { gap: 6, paddingBottom: 10, borderBottomWidth: 1, borderBottomColor: W.ln2 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  field: { flex: 1 },
  colour: { width: CONTROL, height: CONTROL, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 26, height: 26, borderRadius: 13 },
});
