import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { clearDataCache } from '@/core/data/cache';
import { say } from '@/core/dialogs';
import { messageOf } from '@/core/messageOf';
import { api } from '@/core/server/client';
import { t } from '@/core/texts';
import { MIcon } from '@/kit/MIcon';
import { TrText } from '@/ui/TrText';
import { F, MENU, reloadApp } from '@/ui/theme';
import type { RoleTestData } from '../nav/records';

type Props = { test: RoleTestData; onClose: () => void };

/** Lets a user see the app as another role sees it. */
export function RoleTest({ test, onClose }: Props) {
  const [isOpen, setOpen] = useState(false);
  const [pending, setPending] = useState('');

  async function pickRole(role: string) {
    if (pending || role === test.cur) return setOpen(false);
    setPending(role);
    try {
      await api('/api/account.php?a=role_test', { role });
      clearDataCache();
      onClose();
      await reloadApp(t('Yeni rol, uygulama bir daha açıldığında geçerli olur.'));
    } catch (error) {
      say(test.label, messageOf(error));
    } finally {
      setPending('');
    }
  }

  return (
    <View style={styles.box}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        aria-label={`${test.label}: ${test.cur_name}`}
        onPress={() => setOpen(!isOpen)}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <View style={styles.texts}>
          <TrText style={styles.label}>{test.label}</TrText>
          <TrText style={styles.role}>{test.cur_name}</TrText>
        </View>
        {pending ? (
          <ActivityIndicator color={MENU.txt} />
        ) : (
          <MIcon name={isOpen ? 'chevd' : 'chev'} size={16} color={MENU.mut} />
        )}
      </Pressable>
      {isOpen &&
        test.roles.map(({ k, name }) => (
          <Pressable
            key={k}
            role="radio"
            aria-checked={k === test.cur}
            onPress={() => pickRole(k)}
            style={({ pressed }) => [styles.row, pressed && styles.pressed, k === test.cur && styles.on]}
          >
            <TrText numberOfLines={2} style={[styles.texts, styles.role]}>
              {name}
            </TrText>
          </Pressable>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { margin: 10, marginTop: 0, borderWidth: 1, borderColor: MENU.edge, borderRadius: 6, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 10, paddingVertical: 5 },
  pressed: { backgroundColor: MENU.deep },
  on: { backgroundColor: MENU.on },
  texts: { flex: 1 },
  label: { fontFamily: F.r, fontSize: 12, lineHeight: 16, color: MENU.mut },
  role: { fontFamily: F.m, fontSize: 15, lineHeight: 20, color: MENU.txt },
});
