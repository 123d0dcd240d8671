import { useEffect, useState } from 'react';
import { AppState, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLive } from '@/core/liveStore';
import { flush, offline, setUser } from '@/core/offline/queue';
import { t } from '@/core/texts';
import { Btn } from '@/ui/Btn';
import { Icon } from '@/ui/Icon';
import { Txt } from '@/ui/Txt';
import { C, F, S } from '@/ui/theme';
import { openHref } from '../links/openHref';
import { useWaiting } from '../nav/useWaiting';
import { OfflineList } from './OfflineList';

const RETRY_MS = 30_000;

/**
 * Tells the user what waits to be sent, was refused or came back with a notice, and sends it when it can. What he sends
 * himself is on the page that it leads to.
 */
export function OfflineBar({ userId }: { userId: number }) {
  const { pending, failed, notices, busy } = useLive(offline);
  const [isOpen, setOpen] = useState(false);
  const insets = useSafeAreaInsets();
  const waiting = useWaiting();

  useEffect(() => {
    setUser(userId);
    flush();
    const subscription = AppState.addEventListener('change', state => state === 'active' && flush());
    return () => {
      subscription.remove();
      setUser(null);
    };
  }, [userId]);

  useEffect(() => {
    if (!pending.length) return;
    const timer = setInterval(flush, RETRY_MS);
    return () => clearInterval(timer);
  }, [pending.length]);

  const hasQueue = pending.length + failed.length + notices.length > 0;
  return (
    <>
      {(hasQueue || waiting.length > 0) && (
        <View
          aria-live="polite"
          style={[
            styles.bar,
            { paddingBottom: insets.bottom, paddingLeft: insets.left + S.lg, paddingRight: insets.right + S.lg },
          ]}
        >
          {hasQueue && (
            <View style={styles.row}>
              <Pressable
                role="button"
                aria-label={t('Gönderilmeyen kayıtları göster')}
                onPress={() => setOpen(true)}
                style={styles.main}
              >
                <Icon
                  name={failed.length ? 'alert-triangle' : pending.length ? 'cloud-off' : 'info'}
                  color={failed.length ? C.red : C.indT}
                />
                <View style={styles.texts}>
                  {pending.length > 0 && (
                    <Line
                      count={t('{n} kayıt gönderilmeyi bekliyor', { n: pending.length })}
                      rest={t('bağlantı gelince otomatik gönderilecek')}
                    />
                  )}
                  {failed.length > 0 && (
                    <Line
                      isBad
                      count={t('{n} kayıt gönderilemedi', { n: failed.length })}
                      rest={t('ayrıntı için dokunun')}
                    />
                  )}
                  {notices.length > 0 && (
                    <Line count={t('Sunucudan {n} not var', { n: notices.length })} rest={t('ayrıntı için dokunun')} />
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
          {waiting.map(({ n, href }) => (
            <Pressable key={href} role="button" onPress={() => openHref(href)} style={styles.main}>
              <Icon name="cloud-off" color={C.indT} />
              <View style={styles.texts}>
                <Line count={t('{n} kayıt gönderilmeyi bekliyor', { n })} rest={t('göndermek için dokunun')} />
              </View>
            </Pressable>
          ))}
        </View>
      )}
      {isOpen && <OfflineList onClose={() => setOpen(false)} />}
    </>
  );
}

type LineProps = { count: string; rest: string; isBad?: boolean };

const Line = ({ count, rest, isBad = false }: LineProps) => (
  <Txt v="meta" numberOfLines={2} style={styles.text}>
    <Txt v="meta" style={[styles.count, isBad && styles.bad]}>
      {count}
    </Txt>
    {` — ${rest}`}
  </Txt>
);

const styles = StyleSheet.create({
  bar: { backgroundColor: C.pan, borderTopWidth: 1, borderTopColor: C.ln },
  row: { flexDirection: 'row', alignItems: 'center', gap: S.md },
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
