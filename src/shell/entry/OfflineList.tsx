import type { ReactNode } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useLive } from '@/core/liveStore';
import { flush, offline } from '@/core/offline/queue';
import type { OfflineItem } from '@/core/offline/records';
import { t } from '@/core/texts';
import { Btn } from '@/ui/Btn';
import { Icon } from '@/ui/Icon';
import { Muted, Txt } from '@/ui/Txt';
import { C, S } from '@/ui/theme';
import { countOf, useWaiting } from '../nav/useWaiting';
import { isPartStored, OfflineRow, OwnRow } from './OfflineRow';

/**
 * All that the server doesn't have, or has a word about: what goes out by itself, what its user sends on its page, what was
 * refused. It stays open until the user closes it.
 */
export function OfflineList({ onClose }: { onClose: () => void }) {
  const { pending, failed, notices, busy } = useLive(offline);
  const own = useWaiting();
  const insets = useSafeAreaInsets();
  const rows = (items: OfflineItem[]) => items.map(item => <OfflineRow key={item.id} item={item} onClose={onClose} />);
  return (
    <Modal animationType="slide" statusBarTranslucent onRequestClose={onClose}>
      <View style={[styles.page, { paddingBottom: insets.bottom }]}>
        <View style={[styles.head, { paddingTop: insets.top }]}>
          <Txt v="title" role="heading" style={styles.title}>
            {t('Gönderilmeyen kayıtlar')}
          </Txt>
          <Pressable role="button" aria-label={t('Kapat')} onPress={onClose} style={styles.close}>
            <Icon name="x" size={24} color={C.onInd} />
          </Pressable>
        </View>
        <ScrollView contentContainerStyle={styles.body}>
          <Section
            title={t('Gönderilemeyenler')}
            n={failed.length}
            // Entered again, what is stored in part would be there twice: its row says so.
            note={
              !failed.some(isPartStored) &&
              t(
                'Sunucu bu kayıtları kabul etmedi (ör. bu arada başkası kaydetti). Mesaja bakıp ya tekrar deneyin ya da silip ekrandan yeniden girin.',
              )
            }
          >
            {rows(failed)}
          </Section>
          <Section
            title={t('Gönderilenler')}
            n={notices.length}
            note={t('Bu kayıtlar sunucuda, ama notu okuyun: bir kısmı kaydedilmemiş olabilir.')}
          >
            {rows(notices)}
          </Section>
          <Section
            title={t('Sizin göndereceğiniz')}
            n={countOf(own)}
            note={t('Bunlar kendiliğinden gitmez: sayfasını açıp yeniden gönderin.')}
          >
            {own.map(waiting => (
              <OwnRow key={waiting.name} waiting={waiting} onClose={onClose} />
            ))}
          </Section>
          <Section
            title={t('Sırada')}
            n={pending.length}
            note={t('Bağlantı gelince bu sırayla otomatik gönderilecek.')}
          >
            {rows(pending)}
            <Btn block kind="indigo" icon="refresh-cw" title={t('Şimdi dene')} busy={busy} onPress={flush} />
          </Section>
          {pending.length + failed.length + notices.length + own.length === 0 && (
            <Muted style={styles.none}>{t('Bekleyen kayıt yok — hepsi gönderildi.')}</Muted>
          )}
        </ScrollView>
      </View>
    </Modal>
  );
}

type SectionProps = { title: string; n: number; note: string | false; children: ReactNode };

const Section = ({ title, n, note, children }: SectionProps) =>
  n > 0 && (
    <View style={styles.section}>
      <Txt v="group">
        {title} · {n}
      </Txt>
      {note && <Muted>{note}</Muted>}
      {children}
    </View>
  );

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: C.grd },
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: S.lg, backgroundColor: C.ind },
  title: { flex: 1, color: C.onInd },
  close: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
  body: { gap: S.xl, padding: S.lg },
  section: { gap: S.sm },
  none: { paddingVertical: S.xxl, textAlign: 'center' },
});
