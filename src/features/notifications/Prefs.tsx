import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { attempt } from '@/core/attempt';
import { useData } from '@/core/data/useData';
import { api } from '@/core/server/client';
import { Check } from '@/kit/Check';
import { W } from '@/kit/tables';
import { Gate } from '@/ui/Gate';
import { Icon } from '@/ui/Icon';
import { iconOf, type NotificationPrefs, readPrefs } from './records';

const ask = (body?: object) => api<NotificationPrefs>('/api/notify.php?a=prefs', body).then(readPrefs);

/** Which types of notifications the user wants. */
export function Prefs({ onChange }: { onChange: () => unknown }) {
  const query = useData(() => ask(), [], { offline: 'notification prefs' });
  /** Those on their way: the reply to an earlier switch doesn't know them yet. */
  const [sent, setSent] = useState<Record<string, boolean>>({});

  async function set(type: string, muted: boolean) {
    setSent(others => ({ ...others, [type]: muted }));
    await attempt(query.change(() => ask({ type, muted: muted ? 1 : 0 }), 'reply'));
    setSent(({ [type]: _, ...others }) => others);
    onChange();
  }

  return (
    <Gate q={query}>
      {({ types }) =>
        types.map(({ type, label, muted }) => (
          <View key={type} style={styles.row}>
            <Icon name={iconOf(type)} size={18} color={W.mut} />
            <Check label={label} value={!(sent[type] ?? muted)} onChange={isOn => set(type, !isOn)} />
          </View>
        ))
      }
    </Gate>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 10 } });
