import { StyleSheet, View } from 'react-native';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { EmptyList } from '@/kit/EmptyList';
import { Sheet } from '@/kit/Sheet';
import { WT } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { TrText } from '@/ui/TrText';
import { readBlocked } from './records';

type Props = { onChanged: () => Promise<unknown>; onClose: () => void };

/** Those whose messages the user doesn't see. */
export function BlockedSheet({ onChanged, onClose }: Props) {
  const query = useData(() => api('/api/chat_moderation.php?a=get').then(readBlocked));

  async function unblock(user_id: number) {
    await query.change(() => api('/api/chat_moderation.php?a=unblock', { user_id }));
    await onChanged();
  }

  return (
    <Sheet visible title={wt('chat.mod.blocked')} onClose={onClose}>
      <Gate q={query}>
        {({ blocked }) =>
          blocked.length ? (
            blocked.map(({ id, name }) => (
              <View key={id} style={styles.row}>
                <TrText style={[WT.bodyB, styles.name]}>{name}</TrText>
                <Button title={wt('chat.mod.unblock')} onPress={() => unblock(id)} />
              </View>
            ))
          ) : (
            <EmptyList none={wt('chat.mod.empty')} noMatch={null} done={null} />
          )
        }
      </Gate>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
});
