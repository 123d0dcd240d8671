import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { fmtD, fmtDM, nowHM, today } from '@/core/dates';
import { confirm } from '@/core/dialogs';
import { linesOf } from '@/core/offline/notices';
import { removeItem, retryItem } from '@/core/offline/queue';
import type { OfflineItem } from '@/core/offline/records';
import { forgetWaiting } from '@/core/session/ownWork';
import { useSession } from '@/core/session/useSession';
import { dotted, t } from '@/core/texts';
import { Btn } from '@/ui/Btn';
import { Icon, type IconName } from '@/ui/Icon';
import { Muted, Txt } from '@/ui/Txt';
import { C, S } from '@/ui/theme';
import { feedbackPage } from '../frame/feedbackPage';
import { openHref } from '../links/openHref';
import { resolveHref } from '../links/resolve';
import { sideRecord } from '../nav/side';
import { type OwnWaiting, openWaiting } from '../nav/useWaiting';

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

/** A record of it is on the server; photos alone are none. */
export const isPartStored = ({ ops, done }: OfflineItem) => ops.slice(0, done).some(({ files }) => !files);

type Props = { item: OfflineItem; onClose: () => void };

/** A write of the queue: waiting, refused, or sent with a notice. */
export function OfflineRow({ item, onClose }: Props) {
  const { id, kind, label, at, done, ops, error, state, notes, href } = item;
  const isFailed = state === 'failed';
  const isPart = isPartStored(item);
  const loss = isPart
    ? t('Bir bölümü sunucuda kayıtlı ve orada kalır; yalnızca gitmeyen bölümü silinir.')
    : isFailed
      ? t('Bu kayıt sunucuya hiç gitmedi; silinirse geri gelmez.')
      : t('Bu kayıt henüz gönderilmedi; silinirse geri gelmez.');
  const steps = done > 0 && done < ops.length && t('{d}/{n} adım gitti', { d: done, n: ops.length });
  return (
    <Row
      icon={ICONS[kind] ?? 'file'}
      label={label}
      sub={dotted(timeOf(at), steps)}
      buttons={
        <>
          {!!href && <OpenPage open={() => openHref(href)} onClose={onClose} />}
          {isFailed && <Btn small icon="refresh-cw" title={t('Tekrar dene')} onPress={() => retryItem(id)} />}
          {state === 'notice' ? (
            <Btn small icon="check" title={t('Tamam')} onPress={() => removeItem(id)} />
          ) : (
            <Remove loss={loss} remove={() => removeItem(id)} />
          )}
        </>
      }
    >
      {error !== '' && <Muted style={isFailed && styles.read}>{isFailed ? `${t('Sunucu:')} ${error}` : error}</Muted>}
      {isFailed && isPart && (
        <Muted style={styles.read}>
          {t('Bir bölümü kaydedildi: yeniden girmeyin, yoksa iki kez kaydedilir. Yalnızca kalanı eksik.')}
        </Muted>
      )}
      {linesOf(notes).map(line => (
        <Muted key={line} style={styles.read}>
          {line}
        </Muted>
      ))}
    </Row>
  );
}

type OwnProps = { waiting: OwnWaiting; onClose: () => void };

/** What its user sends himself, named by its page. */
export function OwnRow({ waiting, onClose }: OwnProps) {
  const { name, href, text } = waiting;
  const { me } = useSession();
  const { pathname, params } = resolveHref(href);
  const { pid, d = '', date = d } = params as Record<string, string>;
  const project = me?.projects.find(({ id }) => id === Number(pid));
  const { label } = feedbackPage(sideRecord(), { name: pathname.slice(1) || 'index', params });
  return (
    <Row
      icon="edit-3"
      label={dotted(label || t('Kayıt'), fmtD(date))}
      sub={dotted(project?.number, project?.name)}
      buttons={
        <>
          <OpenPage open={() => openWaiting(waiting)} onClose={onClose} />
          <Remove loss={t('Bu kayıt henüz gönderilmedi; silinirse geri gelmez.')} remove={() => forgetWaiting(name)} />
        </>
      }
    >
      {!!text && (
        <Muted numberOfLines={2} style={styles.read}>
          {text}
        </Muted>
      )}
    </Row>
  );
}

type RowProps = { icon: IconName; label: string; sub: string; buttons: ReactNode; children?: ReactNode };

const Row = ({ icon, label, sub, buttons, children }: RowProps) => (
  <View style={styles.row}>
    <View style={styles.line}>
      <Icon name={icon} size={18} style={styles.icon} />
      <View style={styles.texts}>
        <Txt v="bodyB">{label}</Txt>
        {sub !== '' && <Txt v="cap">{sub}</Txt>}
        {children}
      </View>
    </View>
    <View style={styles.buttons}>{buttons}</View>
  </View>
);

function OpenPage({ open, onClose }: { open: () => unknown; onClose: () => void }) {
  function leave() {
    onClose();
    return open();
  }
  return <Btn small icon="arrow-right" title={t('Sayfayı aç')} onPress={leave} />;
}

function Remove({ loss, remove }: { loss: string; remove: () => unknown }) {
  async function ask() {
    if (await confirm(t('Kayıt silinsin mi?'), loss, t('Sil'), true)) await remove();
  }
  return <Btn small kind="ghost" icon="trash-2" title={t('Sil')} onPress={ask} />;
}

/** Day and time of writing on the phone's clock. */
function timeOf(at: string): string {
  const time = new Date(at);
  return Number.isNaN(time.getTime()) ? '' : `${fmtDM(today(time))} ${nowHM(time)}`;
}

const styles = StyleSheet.create({
  row: { gap: S.sm, paddingVertical: S.md, borderBottomWidth: 1, borderBottomColor: C.ln2 },
  line: { flexDirection: 'row', gap: S.cy },
  icon: { marginTop: 2 },
  texts: { flex: 1, gap: 2 },
  read: { color: C.ink },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: S.sm },
});
