import { Modal, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { fmtDM, nowHM, today } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { useLive } from '@/core/liveStore';
import { linesOf } from '@/core/offline/notices';
import { flush, offline, removeItem, retryItem } from '@/core/offline/queue';
import type { OfflineItem } from '@/core/offline/records';
import { dotted, t } from '@/core/texts';
import { Btn } from '@/ui/Btn';
import { Icon, type IconName } from '@/ui/Icon';
import { Muted, Txt } from '@/ui/Txt';
import { C, S } from '@/ui/theme';

const ICONS: Record<string, IconName> = {
  daily: 'edit-3',
  comment: 'message-circle',
  inspect: 'check-square',
  chat: 'message-square',
  purchase: 'shopping-cart',
  photo: 'camera',
  hse: 'alert-triangle',
  audit: 'check-circle',
};

/** The writes that wait on the phone, were refused or came back with a notice. It stays open until the user closes it. */
export function OfflineList({ onClose }: { onClose: () => void }) {
  const { pending, failed, notices, busy } = useLive(offline);
  const insets = useSafeAreaInsets();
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
          {failed.length > 0 && (
            <>
              <Txt v="group">
                {t('Gönderilemeyenler')} · {failed.length}
              </Txt>
              <Muted>
                {t(
                  'Sunucu bu kayıtları kabul etmedi (ör. bu arada başkası kaydetti). Mesaja bakıp ya tekrar deneyin ya da silip ekrandan yeniden girin.',
                )}
              </Muted>
              {failed.map(item => (
                <Row key={item.id} item={item} />
              ))}
            </>
          )}
          {notices.length > 0 && (
            <>
              <Txt v="group" style={failed.length > 0 && styles.next}>
                {t('Gönderilenler')} · {notices.length}
              </Txt>
              <Muted>{t('Bu kayıtlar sunucuda, ama notu okuyun: bir kısmı kaydedilmemiş olabilir.')}</Muted>
              {notices.map(item => (
                <Row key={item.id} item={item} />
              ))}
            </>
          )}
          {pending.length > 0 && (
            <>
              <Txt v="group" style={failed.length + notices.length > 0 && styles.next}>
                {t('Sırada')} · {pending.length}
              </Txt>
              <Muted>{t('Bağlantı gelince bu sırayla otomatik gönderilecek.')}</Muted>
              {pending.map(item => (
                <Row key={item.id} item={item} />
              ))}
              <Btn
                block
                kind="indigo"
                icon="refresh-cw"
                title={t('Şimdi dene')}
                busy={busy}
                onPress={flush}
                style={styles.next}
              />
            </>
          )}
          {pending.length + failed.length + notices.length === 0 && (
            <Muted style={styles.none}>{t('Bekleyen kayıt yok — hepsi gönderildi.')}</Muted>
          )}
        </ScrollView>
      </View>
    </Modal>
  );
}

function Row({ item }: { item: OfflineItem }) {
  const { id, kind, label, at, done, ops, error, state, notes } = item;
  const isFailed = state === 'failed';

  async function remove() {
    const loss = isFailed
      ? t('Bu kayıt sunucuya hiç gitmedi; silinirse geri gelmez.')
      : t('Bu kayıt henüz gönderilmedi; silinirse geri gelmez.');
    if (await confirm(t('Kayıt silinsin mi?'), loss, t('Sil'), true)) await removeItem(id);
  }

  return (
    <View style={styles.row}>
      <View style={styles.line}>
        <Icon name={ICONS[kind] ?? 'file'} size={18} style={styles.icon} />
        <View style={styles.texts}>
          <Txt v="bodyB">{label}</Txt>
          <Txt v="cap">
            {dotted(timeOf(at), done > 0 && done < ops.length && t('{d}/{n} adım gitti', { d: done, n: ops.length }))}
          </Txt>
          {error !== '' && (
            <Muted style={isFailed && styles.read}>{isFailed ? `${t('Sunucu:')} ${error}` : error}</Muted>
          )}
          {linesOf(notes).map(line => (
            <Muted key={line} style={styles.read}>
              {line}
            </Muted>
          ))}
        </View>
      </View>
      <View style={styles.buttons}>
        {isFailed && <Btn small icon="refresh-cw" title={t('Tekrar dene')} onPress={() => retryItem(id)} />}
        {state === 'notice' ? (
          <Btn small icon="check" title={t('Tamam')} onPress={() => removeItem(id)} />
        ) : (
          <Btn small kind="ghost" icon="trash-2" title={t('Sil')} onPress={remove} />
        )}
      </View>
    </View>
  );
}

/** Day and time of writing on the phone's clock. */
function timeOf(at: string): string {
  const time = new Date(at);
  return Number.isNaN(time.getTime()) ? '' : `${fmtDM(today(time))} ${nowHM(time)}`;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: C.grd },
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: S.lg, backgroundColor: C.ind },
  title: { flex: 1, color: C.onInd },
  close: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
  body: { gap: S.sm, padding: S.lg },
  next: { marginTop: S.lg },
  none: { paddingVertical: S.xxl, textAlign: 'center' },
  row: { gap: S.sm, paddingVertical: S.md, borderBottomWidth: 1, borderBottomColor: C.ln2 },
  line: { flexDirection: 'row', gap: S.cy },
  icon: { marginTop: 2 },
  texts: { flex: 1, gap: 2 },
  read: { color: C.ink },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: S.sm },
});
