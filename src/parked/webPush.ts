import { t } from '@/core/texts';

/** What a browser needs for notifications: on an iPhone or iPad, the app on its home screen. */
export const webPushState = () => (/iPhone|iPad/.test(navigator.userAgent ?? '') ? 'ios-home' : 'unsupported');

/** Always fails, and says what would help: the browser build gets no notifications. */
export async function enableWebPush(): Promise<never> {
  throw new Error(
    webPushState() === 'ios-home'
      ? t('iPhone’da bildirim için: Safari’de Paylaş, Ana Ekrana Ekle; sonra uygulamayı ana ekrandan açın.')
      : t('Bu tarayıcı bildirim desteklemiyor — başka bir tarayıcı deneyin.'),
  );
}
