import { useEffect, useState } from 'react';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import { NoteBox } from '@/kit/notices';
import { registerNative } from '@/shell/nav/notifications';

/** Whether this phone gets notifications pushed; where that failed, another try. */
export function DevicePush() {
  const [state, setState] = useState('checking');

  async function register(ask: boolean) {
    const reply = await registerNative(ask);
    setState(reply.ok ? 'granted' : reply.why);
  }

  useEffect(() => {
    register(false);
  }, []);

  if (state === 'checking') return null;
  if (state === 'granted') return <NoteBox>{t('Bu cihaz telefon bildirimi alıyor.')}</NoteBox>;
  if (state === 'denied') {
    return (
      <NoteBox>{t('Bildirim izni kapalı. Telefonun ayarlarında TAVIK uygulamasının bildirimlerini açın.')}</NoteBox>
    );
  }
  if (state === 'noproject') {
    return <NoteBox>{t('Telefon bildirimi bu sürümde henüz etkin değil. Bildirimler burada listelenir.')}</NoteBox>;
  }
  return (
    <>
      <NoteBox>{t('Telefon bildirimi kaydedilemedi — tekrar deneyin.')}</NoteBox>
      <Button title={t('Tekrar dene')} onPress={() => register(true)} />
    </>
  );
}
