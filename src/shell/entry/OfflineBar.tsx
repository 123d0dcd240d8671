import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLive } from '@/core/liveStore';
import { flush, offline, setUser } from '@/core/offline/queue';
import { t } from '@/core/texts';
import { Btn } from '@/ui/Btn';
import { Icon } from '@/ui/Icon';
import { Txt } from '@/ui/Txt';
import { C, F, S } from '@/ui/theme';
import { useFrontPage } from '../nav/useFrontPage';
import { countOf, openWaiting, useWaiting } from '../nav/useWaiting';
import { OfflineList } from './OfflineList';
import { useRetries } from './useRetries';

/**
 * Tells the user what waits to be sent, was refused or came back with a notice, and sends it when it can. What he sends
 * himself counts too: the list leads to its page.
 */
export function OfflineBar({ userId }: { userId: number }) {
  const { pending, failed, notices, busy } = useLive(offline);
  const [isOpen, setOpen] = useState(false);
  const insets = useSafeAreaInsets();
  const ownPages = useWaiting();
  const own = countOf(ownPages);
  useFrontPage();

  useEffect(() => {
    setUser(userId);
    flush();
    return () => setUser(null);
  }, [userId]);
  useRetries(flush, pending.length > 0);

  const waiting = pending.length + own;
  // What to do about it stands there only where it doesn't fill the phone.
  const isAlone = [waiting, failed.length, notices.length].filter(Boolean).length === 1;
  // A single page needs no list.
  const page = isAlone && waiting === own && ownPages.length === 1 ? ownPages[0] : undefined;

  function goesOut() {
    if (!own) return t('bağlantı gelince otomatik gönderilecek');
    return pending.length ? t('{n} tanesini siz gönderirsiniz', { n: own }) : t('göndermek için dokunun');
  }

  return (
    <>
      {waiting + failed.length + notices.length > 0 && (
        <View
          aria-live="polite"
          style={[
            styles.bar,
            { paddingBottom: insets.bottom, paddingLeft: insets.left + S.lg, paddingRight: insets.right + S.lg },
          ]}
        >
          <Pressable
            role="button"
            aria-label={page ? undefined : t('Gönderilmeyen kayıtları göster')}
            onPress={() => (page ? openWaiting(page) : setOpen(true))}
            style={styles.main}
          >
            <Icon
              name={failed.length ? 'alert-triangle' : waiting ? 'cloud-off' : 'info'}
              color={failed.length ? C.red : C.indT}
            />
            <View style={styles.texts}>
              {waiting > 0 && (
                <Line count={t('{n} kayıt gönderilmeyi bekliyor', { n: waiting })} rest={isAlone && goesOut()} />
              )}
              {failed.length > 0 && (
                <Line
                  isBad
                  count={t('{n} kayıt gönderilemedi', { n: failed.length })}
                  rest={isAlone && t('ayrıntı için dokunun')}
                />
              )}
              {notices.length > 0 && (
                <Line
                  count={t('Sunucudan {n} not var', { n: notices.length })}
                  rest={isAlone && t('ayrıntı için dokunun')}
                />
              )}
            </View>
          </Pressable>
          {pending.length > 0 ? (
            <Btn small title={t('Şimdi dene')} busy={busy} onPress={flush} />
          ) : (
            <Btn small title={t('Gör')} onPress={() => setOpen(true)} />
          )}
        </View>
      )}
      {isOpen && <OfflineList onClose={() => setOpen(false)} />}
    </>
  );
}

type LineProps = { count: string; rest: string | false; isBad?: boolean };

const Line = ({ count, rest, isBad = false }: LineProps) => (
  <Txt v="meta" numberOfLines={2} style={styles.text}>
    <Txt v="meta" style={[styles.count, isBad && styles.bad]}>
      {count}
    </Txt>
    {rest && ` — ${rest}`}
  </Txt>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: S.md,
    backgroundColor: C.pan,
    borderTopWidth: 1,
    borderTopColor: C.ln,
  },
  main: {
    flexGrow: 1,
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: S.cy,
    minHeight: 52,
    paddingVertical: 6,
  },
  texts: { flex: 1 },
  text: { color: C.ink },
  count: { fontFamily: F.sb, color: C.ink },
  bad: { color: C.red },
});
