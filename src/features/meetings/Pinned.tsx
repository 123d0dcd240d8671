import { StyleSheet, View } from 'react-native';
import { fmtD } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { toNumber } from '@/core/figures';
import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Panel, Sec } from '@/kit/Panel';
import { Row } from '@/kit/Row';
import { WT } from '@/kit/tables';
import { HeadDeeds } from '@/ui/places';
import { TrText } from '@/ui/TrText';
import { kindOf, MeetingBadge, topicOf } from '../tasks/base/MeetingLink';
import { useHost } from './host';
import { Heading } from './minutes/Agenda';
import { removeItem } from './minutes/deeds';
import { Entry, ItemText } from './minutes/Entry';
import { type Pin, topicsOf } from './rules';

/** The decisions and notes that stay valid after their meeting. */
export function Pinned() {
  const { data: boot, index, open } = useHost();
  const { pins } = index;
  const canWrite = toNumber(boot.can_run) > 0;
  const groups = topicsOf(
    boot,
    pins.map(({ item }) => item),
  ).map(code => ({ code, own: pins.filter(({ item }) => (item.topic ?? '') === code) }));
  return (
    <>
      <TrText style={WT.note}>{wt('meet.pinned_hint')}</TrText>
      {canWrite && (
        <HeadDeeds>
          <Button icon="plus" title={wt('meet.pin_add')} onPress={() => open({ sheet: 'note' })} />
        </HeadDeeds>
      )}
      <Panel flush>
        {!pins.length && <EmptyList none={wt('meet.no_pinned')} noMatch={null} done={null} />}
        {groups.map(({ code, own }) => {
          const { name, color } = topicOf(code, boot.topics);
          return (
            own.length > 0 && (
              <Sec key={code}>
                <Heading name={name} color={color} n={own.length} />
                {own.map(pin => (
                  <PinnedItem key={pin.item.id} pin={pin} canWrite={canWrite} />
                ))}
              </Sec>
            )
          );
        })}
      </Panel>
    </>
  );
}

function PinnedItem({ pin: { item, meeting }, canWrite }: { pin: Pin; canWrite: boolean }) {
  const host = useHost();

  async function remove() {
    if (await confirm(wt('meet.del_item_q'), item.text, wt('common.delete'), true)) await removeItem(host, item);
  }

  const tools = !meeting && canWrite && (
    <Row>
      <Button
        sm
        icon="edit"
        kind="ghost"
        title={wt('common.edit')}
        onPress={() => host.open({ sheet: 'note', item })}
      />
      <Button sm icon="trash" kind="ghost" title={wt('common.delete')} onPress={remove} />
    </Row>
  );
  return (
    <Entry isPinned kind={item.kind} tools={tools}>
      <ItemText item={item} />
      {meeting ? (
        <View style={styles.origin}>
          <MeetingBadge no={meeting.no} onPress={() => host.openMeeting(meeting)} />
          <TrText style={WT.cap}>{dotted(kindOf(meeting), fmtD(meeting.date))}</TrText>
        </View>
      ) : (
        <TrText style={WT.cap}>{dotted(wt('meet.pin_free'), item.by, fmtD(item.at?.slice(0, 10)))}</TrText>
      )}
    </Entry>
  );
}

const styles = StyleSheet.create({
  origin: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
});
